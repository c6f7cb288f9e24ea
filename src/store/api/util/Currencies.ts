export class Currencies {
  /** The sign of the store's currency; the configuration replaces it, and the code. */
  static defaultCurrency = "$";
  static defaultCode = "";

  /** Whether the code is another currency's than the store's. */
  static isForeign(code: string): boolean {
    return code !== "" && Currencies.defaultCode !== "" && code !== Currencies.defaultCode;
  }

  static formatPrice(amount: number, currency = Currencies.defaultCurrency, decimals = 2): string {
    const scale = 10 ** decimals;
    return currency + (Math.round(amount * scale) / scale).toFixed(decimals);
  }
}

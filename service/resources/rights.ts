import type { Account, Instrument, Profile } from "../accounts/Accounts";
import { isWallet } from "../accounts/Accounts";
import type { Device, Entitlement, FileType, Item, Offer, Purchase } from "../contract";
import type { Ask } from "../wire/Ask";
import { isoDate } from "../wire/isoDate";
import { count, list, plainList } from "../wire/Listing";
import { refused, Refusal } from "../wire/Refusal";
import type { World } from "../World";
import { DEVICE, ENTITLEMENT, PURCHASE } from "./kinds";
import type { Resources } from "./Resources";
import { titleOf, withItems } from "./withItems";

const DAY = 24 * 60 * 60 * 1000;
const FORMATS: readonly FileType[] = ["SD", "HD-720", "HD-1080"];
const MAX_DEVICES = 5;

const VOUCHERS: Record<string, { value: number; fault?: [code: string, message: string] }> = {
  "good-film-with-more-corn": { value: 15 },
  "once-upon-some-time-gone": { value: 10, fault: ["2002", "Already redeemed."] },
  "last-year-snow-isnt-here": { value: 10, fault: ["2003", "Expired."] },
  "over-seas-only-sold-away": { value: 10, fault: ["2106", "Not for this region."] },
};

export const rights = {
  "GET Entitlements": (ask, world) => list(ask, ENTITLEMENT, entitlements(ask, world)),
  "GET Entitlements/$count": (ask, world) => count(ask, ENTITLEMENT, entitlements(ask, world)),

  "GET Devices": (ask, world) => list(ask, DEVICE, world.account(ask, "Catalog").devices),

  "POST RegisterDevice": (ask, world) => {
    const account = world.account(ask, "Catalog");
    const { DeviceTypeId, Label, SerialNumber } = ask.need("DeviceTypeId", "Label", "SerialNumber");
    const known = account.devices.find((device) => device.SerialNumber === SerialNumber);
    if (!(known && registered(known)) && account.devices.filter(registered).length >= MAX_DEVICES) {
      throw new Refusal(400, "200", `No more than ${MAX_DEVICES} devices can be registered.`);
    }
    const device: Device = {
      Id: known?.Id ?? world.newId("device"),
      Label,
      DeviceTypeId,
      SerialNumber,
      RegistrationDate: isoDate(world.now()),
    };
    account.devices = [...account.devices.filter((other) => other !== known), device];
    return device;
  },

  "POST Devices()/RenameDevice": (ask, world) => {
    deviceOf(ask, world).Label = ask.need("Label").Label;
    return null;
  },

  "POST Devices()/UnregisterDevice": (ask, world) => {
    deviceOf(ask, world).DeregistrationDate = isoDate(world.now());
    return null;
  },

  "GET Purchases": (ask, world) => list(ask, PURCHASE, world.account(ask, "Catalog").purchases),

  "GET UserAccounts()/PaymentInstruments": (ask, world) => {
    const { account, profile } = world.profile(ask, "Catalog");
    if (ask.key() !== account.id) throw refused.forbidden();
    return plainList(known(account, profile).map(({ refuses: _refuses, ...instrument }) => instrument));
  },

  "POST RegisterCreditCard": (ask, world) => {
    const { account } = world.profile(ask, "Commerce");
    const { CCNumber, CVV2 } = ask.need("CCNumber", "CVV2");
    const digits = CCNumber.replace(/[ -]/g, "");
    if (!/^\d{12,19}$/.test(digits) || !luhn(digits)) throw new Refusal(500, "4", "No card has this number.");
    const month = Number(ask.body.CCExpiryMonth);
    const year = Number(ask.body.CCExpiryYear);
    if (!(month >= 1 && month <= 12 && year > 0))
      throw refused.invalid({ Property: "CCExpiryMonth", Rule: "Pattern" });
    if (new Date(year < 100 ? 2000 + year : year, month).getTime() <= world.now()) {
      throw new Refusal(500, "3", "The card has expired.");
    }
    const kind = ask.text("CCType");
    if (!new RegExp(`^\\d{${kind === "Amex" ? 4 : 3}}$`).test(CVV2)) {
      throw new Refusal(500, "7", "The security code doesn't fit the card.");
    }
    const names: Record<string, string> = { Visa: "Visa", Master: "MasterCard", Amex: "American Express" };
    const card = {
      Id: world.newId("card"),
      Description: `${names[kind ?? ""] ?? "Card"} ending in ${digits.slice(-4)}`,
    };
    account.instruments.push(card);
    account.defaultInstrumentId ??= card.Id;
    return card;
  },

  "DELETE PaymentInstruments()": (ask, world) => {
    const account = world.account(ask, "Commerce");
    const card = account.instruments.find(({ Id }) => Id === ask.key());
    if (!card) throw refused.missing("such card");
    if (isWallet(card)) throw refused.forbidden("A wallet can't be deleted.");
    account.instruments = account.instruments.filter((other) => other !== card);
    if (account.defaultInstrumentId === card.Id) {
      const next = account.instruments.find((other) => !isWallet(other));
      if (next) account.defaultInstrumentId = next.Id;
      else delete account.defaultInstrumentId;
    }
    return null;
  },

  "POST SetDefaultPaymentInstrument": (ask, world) => {
    const account = world.account(ask, "Commerce");
    const { PaymentInstrumentId } = ask.need("PaymentInstrumentId");
    if (!account.instruments.some(({ Id }) => Id === PaymentInstrumentId)) throw refused.missing("such card");
    account.defaultInstrumentId = PaymentInstrumentId;
    return null;
  },

  "POST TopupWallet": (ask, world) => {
    const { account, profile } = world.profile(ask, "Commerce");
    const { Currency } = ask.need("Currency", "PaymentInstrumentId");
    const { Amount } = ask.body;
    if (typeof Amount !== "number" || !(Amount >= 0.01)) {
      throw refused.invalid({ Property: "Amount", Rule: "MinValue", Value: "0.01" });
    }
    if (Amount > 500) throw refused.invalid({ Property: "Amount", Rule: "MaxValue", Value: "500" });
    if (Currency !== "AUD") throw refused.invalid({ Property: "Currency", Rule: "Pattern" });
    const target = ask.text("RedeemToUserProfileId");
    if (target !== undefined && !account.profiles.some(({ Id }) => Id === target)) throw refused.forbidden();
    const card = instrumentOf(ask, usable(account, profile));
    if (isWallet(card)) throw refused.invalid({ Property: "PaymentInstrumentId", Rule: "Pattern" });
    charge(card);
    const wallet = walletOf(world, account, target);
    wallet.Balance = (cents(wallet.Balance) + cents(Amount)) / 100;
    return wallet;
  },

  "POST RedeemSystemVoucher": (ask, world) => {
    const { account, profile } = world.profile(ask, "Commerce");
    const { VoucherCode } = ask.need("VoucherCode");
    const voucher = Object.hasOwn(VOUCHERS, VoucherCode) ? VOUCHERS[VoucherCode] : undefined;
    if (!voucher) throw new Refusal(500, "2001", "Nobody has issued such a voucher.");
    const code = voucher.fault?.[0] ?? (world.redeemed.has(VoucherCode) ? "2002" : undefined);
    if (code !== undefined) throw new Refusal(500, code, voucher.fault?.[1] ?? "Already redeemed.");
    const id = ask.text("PaymentInstrumentId");
    const wallet = id === undefined ? walletOf(world, account) : instrumentOf(ask, known(account, profile));
    if (!isWallet(wallet)) throw new Refusal(500, "2107", "A voucher needs a wallet.");
    world.redeemed.add(VoucherCode);
    wallet.Balance = (cents(wallet.Balance) + cents(voucher.value)) / 100;
    return {
      PaymentInstrumentId: wallet.Id,
      PaymentInstrumentBalance: wallet.Balance,
      VoucherValue: voucher.value,
    };
  },

  "POST Items()/Checkout": (ask, world) => {
    const { account, profile } = world.profile(ask, "Commerce");
    if (!profile.EnablePurchase) throw refused.forbidden("This profile can't buy.");
    const item = titleOf(ask, world, ask.key(), profile);
    const offer = item.Offers?.find(({ Id }) => Id === ask.need("OfferId").OfferId);
    if (!offer || !(offer.OwnershipType === "Rent" || offer.OwnershipType === "Buy")) {
      throw refused.missing("such offer");
    }
    const now = world.now();
    if (Date.parse(offer.Start) > now || Date.parse(offer.End) <= now)
      throw refused.missing("such offer any more");
    const owned = ownedRights(account, item, now).filter(
      ({ OwnershipType }) => OwnershipType !== "Rent" || offer.OwnershipType === "Rent",
    );
    if (owned.some(({ FileType }) => rank(FileType) >= rank(offer.FileType))) {
      throw new Refusal(400, "700", "This is yours already.");
    }
    const instruments = usable(account, profile);
    if (offer.Price > 0) pay(instrumentOf(ask, instruments), offer.Price, instruments.filter(isWallet));
    const entitlement = entitle(world, item, offer);
    account.entitlements.push(entitlement);
    account.purchases.push(purchaseOf(entitlement, item, offer.Price));
    return plainList([entitlement]);
  },
} satisfies Partial<Resources>;

export function rank(format: string): number {
  return FORMATS.indexOf(format as FileType);
}

function entitlements(ask: Ask, world: World) {
  return withItems(ask, world, world.account(ask, "Catalog").entitlements);
}

/** What the account may play this title with. */
export function rightsTo(account: Account, item: Item, now: number): Entitlement[] {
  const scopes = new Set(item.AccessEntitlementScopeIds);
  return account.entitlements.filter(
    ({ EntitlementScopeIds, EntitlementStatus, ExpirationDate }) =>
      EntitlementStatus <= 1 &&
      (ExpirationDate === undefined || Date.parse(ExpirationDate) > now) &&
      EntitlementScopeIds.some((id) => scopes.has(id)),
  );
}

function ownedRights(account: Account, item: Item, now: number): Entitlement[] {
  return rightsTo(account, item, now).filter(({ OwnershipType }) => OwnershipType !== "Subscription");
}

export function entitle(world: Pick<World, "newId" | "now">, item: Item, offer: Offer): Entitlement {
  const now = world.now();
  const {
    Id: _id,
    OfferName: _name,
    Price: _price,
    Currency: _currency,
    Start: _s,
    End: _e,
    SubscriptionCode: _c,
    ...rights
  } = offer;
  return {
    ...rights,
    Id: world.newId("entitlement"),
    EntitlementScopeIds: item.AccessEntitlementScopeIds?.slice(0, 1) ?? [],
    EntitlementStatus: 0,
    ItemId: item.Id,
    ItemType: item.ItemType,
    CreatedDate: isoDate(now),
    ModifiedDate: isoDate(now),
    ...(offer.OwnershipType === "Rent" && { ExpirationDate: isoDate(now + 30 * DAY) }),
    PlayCount: 0,
    RemainingDownloads: offer.MaxDownloadCount,
  };
}

export function purchaseOf(entitlement: Entitlement, item: Item, total: number): Purchase {
  const { Id, CreatedDate, OwnershipType, FileType } = entitlement;
  return {
    Id: `purchase-${Id}`,
    Items: [{ Id: `${Id}-1`, ItemName: item.Title, ItemId: item.Id, OwnershipType, FileType }],
    AuthorisationDate: CreatedDate,
    Total: total,
    OwnershipType,
    FileType,
  };
}

function registered({ RegistrationDate, DeregistrationDate }: Device): boolean {
  return (
    RegistrationDate !== undefined &&
    (DeregistrationDate === undefined || DeregistrationDate < RegistrationDate)
  );
}

function deviceOf(ask: Ask, world: World): Device {
  const device = world.account(ask, "Catalog").devices.find(({ Id }) => Id === ask.key());
  if (!device) throw refused.missing("such device");
  return device;
}

/** The instruments that a profile sees. The primary one also sees the wallets of the others, to fill them. */
function known(account: Account, profile: Profile): Instrument[] {
  return profile.Id === account.primaryProfileId ? account.instruments : usable(account, profile);
}

/** What a profile pays with: the account's instruments, where the profile may use them, and its own wallet. */
function usable(account: Account, profile: Profile): Instrument[] {
  return account.instruments.filter(({ UserProfileId }) =>
    UserProfileId === undefined ? profile.EnableAccountPaymentInstruments : UserProfileId === profile.Id,
  );
}

function instrumentOf(ask: Ask, instruments: Instrument[]): Instrument {
  const { PaymentInstrumentId } = ask.need("PaymentInstrumentId");
  const instrument = instruments.find(({ Id }) => Id === PaymentInstrumentId);
  if (!instrument) throw refused.missing("such payment method");
  return instrument;
}

function walletOf(world: World, account: Account, profileId?: string): Instrument {
  let wallet = account.instruments.find((other) => isWallet(other) && other.UserProfileId === profileId);
  if (!wallet) {
    wallet = { Id: world.newId("wallet"), Description: "Wallet", Balance: 0 };
    if (profileId !== undefined) wallet.UserProfileId = profileId;
    account.instruments.push(wallet);
  }
  return wallet;
}

/** Charges the instrument that the payment names. Before a card, the wallet's credit is used up. */
function pay(instrument: Instrument, price: number, wallets: Instrument[]): void {
  const wallet = isWallet(instrument) ? instrument : wallets.find(({ Balance }) => cents(Balance) > 0);
  const credit = Math.min(cents(wallet?.Balance), cents(price));
  if (credit < cents(price)) {
    if (isWallet(instrument)) throw new Refusal(500, "5", "The wallet doesn't hold enough.");
    charge(instrument);
  }
  if (wallet) wallet.Balance = (cents(wallet.Balance) - credit) / 100;
}

function charge({ refuses }: Instrument): void {
  if (refuses) throw new Refusal(500, "2", "The bank said no.");
}

function cents(amount = 0): number {
  return Math.round(amount * 100);
}

function luhn(digits: string): boolean {
  const sum = digits
    .split("")
    .reverse()
    .reduce((total, digit, index) => {
      const value = Number(digit) * (index % 2 ? 2 : 1);
      return total + (value > 9 ? value - 9 : value);
    }, 0);
  return sum % 10 === 0;
}

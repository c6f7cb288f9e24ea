/** Encodes bytes, and texts as UTF-8. Decoding also takes the characters "-" and "_" of addresses. */
export class Base64 {
  /** @param variants the two characters that stand for the values 62 and 63 */
  constructor(private readonly variants = "+/") {}

  static encode(text: string): string {
    return new Base64().encodeString(text);
  }

  static decode(text: string): string {
    return new Base64().decodeString(text);
  }

  encodeString(text: string): string {
    return this.encodeBytes(new TextEncoder().encode(text));
  }

  encodeBytes(bytes: Uint8Array): string {
    let characters = "";
    for (const byte of bytes) characters += String.fromCharCode(byte);
    return btoa(characters).replace(/[+/]/g, (character) => this.variants.charAt(character === "+" ? 0 : 1));
  }

  decodeString(text: string): string {
    return new TextDecoder().decode(this.decodeBytes(text));
  }

  decodeBytes(text: string): Uint8Array {
    const standard = Array.from(text.replace(/=+$/, ""), (character) => {
      if (character === this.variants[0] || character === "-") return "+";
      if (character === this.variants[1] || character === "_") return "/";
      return character;
    });
    return Uint8Array.from(atob(standard.join("")), (character) => character.charCodeAt(0));
  }
}

import type { KeychainObject, Platform } from "handset/api/Platform";

/** The phone's store for secrets. Without it nothing is kept, and nothing is found. */
export class Keychain {
  readonly keychain: KeychainObject | null;

  constructor(platform: Pick<Platform, "Keychain"> = window) {
    this.keychain = platform.Keychain ? new platform.Keychain() : null;
  }

  get available(): boolean {
    return this.keychain !== null;
  }

  get(key: string, service: string, callback: (value: string | null) => void): void {
    if (this.keychain) this.keychain.get(callback, () => callback(null), key, service);
    else callback(null);
  }

  set(key: string, value: string, service: string): void {
    this.keychain?.set(key, service, value);
  }

  remove(key: string, service: string): void {
    this.keychain?.remove(key, service);
  }
}

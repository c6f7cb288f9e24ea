import { LocalStorage } from "zdata/LocalStorage";

/** A map that lasts until the app is closed. */
export class SessionStorage extends LocalStorage {
  constructor(namespace: string, options?: ConstructorParameters<typeof LocalStorage>[1]) {
    super(namespace, options, "sessionStorage");
  }

  override toString(): string {
    return `SessionStorage[${this.namespace}]`;
  }
}

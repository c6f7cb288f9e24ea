import { HandsetApi } from "handset/api/HandsetApi";
import { LocalStorage } from "zdata/LocalStorage";
import { need } from "zinject/need";
import { Signal0 } from "zsignal/Signal";

const SERVICE = "vantori";

/** Credentials for somebody without an account. The PIN is with the phone's secrets, which take a moment to read. */
export class AnonymousAccount {
  static readonly EMAIL_PATH = "anonymousEmail";
  static readonly PIN_PATH = "anonymousPin";

  private readonly handset = need(HandsetApi);

  readonly changed = new Signal0();
  pin: string | null = null;

  private readonly localStorage = new LocalStorage(SERVICE, { secret: true });

  init(): void {
    this.handset.keychain.get(AnonymousAccount.PIN_PATH, SERVICE, (pin) => {
      this.pin ??= pin;
      if (pin !== null) this.changed.dispatch();
    });
  }

  get email(): string | null {
    const { localStorage } = this;
    const { EMAIL_PATH } = AnonymousAccount;
    return localStorage.exists(EMAIL_PATH) ? String(localStorage.get(EMAIL_PATH)) : null;
  }

  get credentialsAvailable(): boolean {
    return this.email !== null && this.pin !== null;
  }

  changeCredentials(email: string, pin: string): void {
    this.localStorage.set(AnonymousAccount.EMAIL_PATH, email);
    this.localStorage.save();
    this.handset.keychain.set(AnonymousAccount.PIN_PATH, pin, SERVICE);
    this.pin = pin;
    this.changed.dispatch();
  }
}

import { Handset } from "handset/api/Handset";

/** Usage analytics and push messages. Nothing comes back from any call. */
export class Localytics {
  static registerPush(senderId: string): void {
    send("registerPush", senderId);
  }

  static setCustomDimension(index: number, value: string): void {
    send("setCustomDimension", index, value);
  }

  static setCustomerId(id: string): void {
    send("setCustomerId", id);
  }

  static setLoggingEnabled(enabled: boolean): void {
    send("setLoggingEnabled", enabled);
  }

  static setValueFor(key: string, value: string): void {
    send("setValueFor", key, value);
  }

  static tagEvent(name: string, attributes: Readonly<Record<string, string>>, value = 0): void {
    send("tagEvent", name, attributes, value);
  }

  static tagScreen(name: string): void {
    send("tagScreen", name);
  }

  static setCustomerEmail(email: string): void {
    send("setCustomerEmail", email);
  }

  static setCustomerFirstName(name: string): void {
    send("setCustomerFirstName", name);
  }

  static setCustomerLastName(name: string): void {
    send("setCustomerLastName", name);
  }

  static setCustomerFullName(name: string): void {
    send("setCustomerFullName", name);
  }
}

function send(action: string, ...args: readonly unknown[]): void {
  Handset.exec(null, null, "HandsetLocalytics", action, args);
}

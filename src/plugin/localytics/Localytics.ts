import { Handset } from "handset/api/Handset";

/** Usage analytics and push messages. Nothing comes back from any call. */
export class Localytics {
  static registerPush(senderId: string): void {
    Handset.tell("HandsetLocalytics", "registerPush", senderId);
  }

  static setCustomDimension(index: number, value: string): void {
    Handset.tell("HandsetLocalytics", "setCustomDimension", index, value);
  }

  static setCustomerId(id: string): void {
    Handset.tell("HandsetLocalytics", "setCustomerId", id);
  }

  static setLoggingEnabled(enabled: boolean): void {
    Handset.tell("HandsetLocalytics", "setLoggingEnabled", enabled);
  }

  static setValueFor(key: string, value: string): void {
    Handset.tell("HandsetLocalytics", "setValueFor", key, value);
  }

  static tagEvent(name: string, attributes: Readonly<Record<string, string>>, value = 0): void {
    Handset.tell("HandsetLocalytics", "tagEvent", name, attributes, value);
  }

  static tagScreen(name: string): void {
    Handset.tell("HandsetLocalytics", "tagScreen", name);
  }

  static setCustomerEmail(email: string): void {
    Handset.tell("HandsetLocalytics", "setCustomerEmail", email);
  }

  static setCustomerFirstName(name: string): void {
    Handset.tell("HandsetLocalytics", "setCustomerFirstName", name);
  }

  static setCustomerLastName(name: string): void {
    Handset.tell("HandsetLocalytics", "setCustomerLastName", name);
  }

  static setCustomerFullName(name: string): void {
    Handset.tell("HandsetLocalytics", "setCustomerFullName", name);
  }
}

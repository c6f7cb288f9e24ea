import { Entity } from "app/model/Entity";
import { StackModel } from "app/model/StackModel";
import { NotFoundException } from "zcore/exception/Exception";
import { enumeration, type EnumOf } from "zcore/Enum";

export const NotificationType = enumeration({
  Info: null,
  Warning: null,
  Error: null,
  Custom: (kind: string) => ({ kind }),
});
export type NotificationType = EnumOf<typeof NotificationType>;

/** The fields of a notification. Its template fills those that are missing. */
interface NotificationFields {
  readonly type?: NotificationType | null;
  readonly title?: string | null;
  readonly subline?: string | null;
  readonly data?: unknown;
}

/** A short message that interrupts nobody. */
export class Notification extends Entity {
  readonly type: NotificationType | null;
  readonly subline: string | null;
  readonly data: unknown;

  constructor(id: unknown, { type = null, title, subline = null, data = null }: NotificationFields = {}) {
    super(id, title ?? "");
    this.type = type;
    this.subline = subline;
    this.data = data;
  }
}

/** The notifications: templates by id, and those that were raised, the newest on top. */
export class NotificationModel extends StackModel<Notification> {
  /** Fills the notification's missing fields from its template, if it has one. */
  raise(notification: Notification): void {
    const template = this.get(notification.id);
    const { type, title, subline, data } = notification;
    this.push(
      template
        ? new Notification(notification.id, {
            type: type ?? template.type,
            title: title || template.title,
            subline: subline ?? template.subline,
            data: data ?? template.data,
          })
        : notification,
    );
  }

  raiseById(id: unknown): void {
    if (!this.has(id))
      throw new NotFoundException(`There is no registered Notification with id=${String(id)}`);
    this.raise(new Notification(id));
  }
}

import {
  Notification,
  NotificationModel,
  NotificationType,
} from "store/api/app/notification/NotificationModel";
import { expect, test } from "vitest";

test("a notification's own fields replace those of its template", () => {
  const model = new NotificationModel();
  const template = { type: NotificationType.Warning, title: "Storage", subline: "Nearly full", data: 3 };
  model.register(new Notification("full", template));
  model.raise(new Notification("full", { title: "Device" }));
  expect(model.active).toMatchObject({ ...template, title: "Device" });
  model.raiseById("full");
  expect(model.active).toMatchObject(template);

  const own = new Notification("", { title: "Registered" });
  model.raise(own);
  expect(model.active).toBe(own);
  expect(() => model.raiseById("none")).toThrow("There is no registered Notification with id=none");
  expect(model.stack.size).toBe(3);
});

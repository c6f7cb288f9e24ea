import { AlertModel } from "app/alert/AlertModel";
import {
  RefreshDevices,
  RegisterDevice,
  RenameDevice,
  UnregisterDevice,
} from "store/api/device/DeviceRequests";
import { TDevice } from "store/api/device/TDevice";
import { beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { DeviceModel } from "zxol/device/DeviceModel";
import { type Client, openClient } from "./openClient";

let client: Client;
let model: DeviceModel;

beforeEach(async () => {
  client = openClient();
  model = client.get(DeviceModel);
  model.deviceType = "mobile";
  await client.signIn("ada");
  await client.log();
});

const titles = () => model.devices.map(({ title }) => title);

test("finds the device that the app runs on among the account's", async () => {
  expect((await client.ask(RefreshDevices)).currentDevice).toBeNull(); // the platform doesn't tell
  expect(titles()).toEqual(["Ada's Phone", "Kitchen Tablet", "The One in the Lake"]);
  expect([model.numRegistered, model.numDeregistered]).toEqual([2, 1]);

  client.runOn("VN-0415", "Whatever");
  expect((await client.ask(RefreshDevices)).currentDevice).toBe(model.devices[1]);

  client.runOn("VN-9");
  const { currentDevice } = await client.ask(RefreshDevices);
  expect(currentDevice).toMatchObject({ serialNumber: "VN-9", title: "mobile", isRegistered: false });
  expect(model.devices).toHaveLength(3);
});

test("a new device gets a name that no other has", async () => {
  client.runOn("VN-9", "Phone");
  await client.ask(RefreshDevices);
  const register = (title: string, serialNumber: string) =>
    client.ask(RegisterDevice, set(new TDevice(null, "", title), { serialNumber }));
  const phone = await register(" kitchen tablet ", "VN-9");
  expect(phone).toMatchObject({ title: "kitchen tablet 2", type: "mobile", isRegistered: true });
  expect(model.currentDevice).toBe(phone);
  await register("Kitchen Tablet", "VN-10");
  await register("Kitchen", "VN-0002"); // the account had this device before
  expect(titles().slice(2)).toEqual(["kitchen tablet 2", "Kitchen Tablet 3", "Kitchen"]);
  expect(model.currentDevice).toBe(phone);
});

test("renames a device, and unregisters one though the list can't be reloaded", async () => {
  const [phone, tablet] = (await client.ask(RefreshDevices)).devices as [TDevice, TDevice];
  await client.ask(RenameDevice, tablet, "O'Brien's #2");
  expect(titles()).toContain("O'Brien's #2");

  await client.ask(UnregisterDevice, tablet);
  expect(model.devices.map(({ isRegistered }) => isRegistered)).toEqual([true, false, false]);
  await client.set({ resource: "GET Devices", status: 500 });
  await client.ask(UnregisterDevice, phone);
  expect(titles()).toEqual(["O'Brien's #2", "The One in the Lake"]);
  expect(client.get(AlertModel).active).toBeNull();
  expect(await client.log()).toEqual([
    "GET Devices",
    "POST Devices('ada-tablet')/RenameDevice",
    "POST Devices('ada-tablet')/UnregisterDevice",
    "GET Devices",
    "POST Devices('ada-phone')/UnregisterDevice",
    "GET Devices",
  ]);
});

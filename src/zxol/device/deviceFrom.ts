import { TDevice } from "store/api/device/TDevice";
import { toDate } from "zcore/util/Dates";

/** A device as the service keeps it. */
export interface DeviceRecord {
  readonly Id: string | number;
  readonly Label: string | null;
  readonly DeviceTypeId: string | null;
  readonly SerialNumber: string | null;
  readonly RegistrationDate?: string | null;
  readonly DeregistrationDate?: string | null;
}

export function deviceFrom(record: DeviceRecord): TDevice {
  const device = new TDevice(record, String(record.Id), record.Label ?? "");
  device.type = record.DeviceTypeId ?? "";
  device.serialNumber = record.SerialNumber ?? "";
  device.registeredDate = toDate(record.RegistrationDate);
  device.deregisteredDate = toDate(record.DeregistrationDate);
  return device;
}

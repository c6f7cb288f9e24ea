import { TEntity } from "app/model/TEntity";

/** A device that is, or once was, registered to the account. */
export class TDevice extends TEntity {
  /** The service's id of the kind of device. */
  type = "";
  /** Identifies the physical device. */
  serialNumber = "";
  registeredDate: Date | null = null;
  deregisteredDate: Date | null = null;

  get isRegistered(): boolean {
    return isLatest(this.registeredDate, this.deregisteredDate);
  }

  get isDeregistered(): boolean {
    return isLatest(this.deregisteredDate, this.registeredDate);
  }
}

function isLatest(date: Date | null, other: Date | null): boolean {
  return date !== null && date.getTime() < Date.now() && (other === null || other < date);
}

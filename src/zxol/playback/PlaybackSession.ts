import type { TOfferRights } from "store/api/item/offer/TOfferRights";

/** The service's record that something is being played. It is renewed by telling the position every now and then. */
export class PlaybackSession {
  id: string | null = null;
  /** The service's check value: it is sent with the next position, and the answer brings a new one. */
  systemCheck: string | null = null;
  offerRights: TOfferRights | null = null;
  /** The id of the device that plays. It stays when the session ends. */
  playbackDevice: string | null = null;

  get active(): boolean {
    return this.id !== null && this.systemCheck !== null;
  }

  start(id: string, systemCheck: string, rights: TOfferRights, device: string): void {
    this.id = id;
    this.systemCheck = systemCheck;
    this.offerRights = rights;
    this.playbackDevice = device;
  }

  update(systemCheck: string): void {
    this.systemCheck = systemCheck;
  }

  end(): void {
    this.id = this.systemCheck = this.offerRights = null;
  }

  createHeartbeat(position: number): object {
    const { id, systemCheck, playbackDevice, offerRights } = this;
    const { FileType } = Object(offerRights?.native) as { FileType?: string };
    return {
      Id: id,
      SystemCheck: systemCheck,
      Position: position,
      PlaybackDevice: playbackDevice,
      ...(FileType !== undefined && { FileType }),
    };
  }
}

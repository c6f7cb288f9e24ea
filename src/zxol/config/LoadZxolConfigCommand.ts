import type { Results } from "odata/JsonTranscoder";
import { Query } from "odata/Query";
import { App } from "store/api/App";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import { LocalStorage } from "zdata/LocalStorage";
import { need } from "zinject/need";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";
import { Config } from "zxol/config/Config";
import type { ServerConfiguration } from "zxol/config/ServerConfiguration";
import { DeviceModel } from "zxol/device/DeviceModel";

export class LoadZxolConfigCommand extends ODataServiceCommand<ServerConfiguration> {
  private readonly config = need(Config);
  private readonly deviceModel = need(DeviceModel);
  private readonly playbackModel = need(PlaybackModel);

  static query(): Query {
    return Query.on("Configurations").top(1);
  }

  /** The app's and the service's version at the last start, if the app was the same; otherwise null. */
  static get lastVersion(): string | null {
    const storage = versions();
    const version = storage.exists(VERSION) ? String(storage.get(VERSION)) : "";
    return `${version}.`.startsWith(`${App.version}.`) ? version : null;
  }

  override execute(): void {
    this.load(LoadZxolConfigCommand.query());
  }

  protected override loadCompleted({ results: [server] }: Results<ServerConfiguration>): void {
    const { config } = this;
    const version = server?.InternalVersion;
    config.appVersion = version == null ? App.version : `${App.version}.${version}`;
    keepVersion(config.appVersion);
    if (server) this.apply(server);
    this.completed(server ?? {});
  }

  private apply(server: ServerConfiguration): void {
    const { config, deviceModel, playbackModel } = this;
    config.zxol = server;
    const { rules } = deviceModel;
    rules.maxRegisteredDevices = limit(server.MaxDevicesPerUserAccount);
    rules.maxRegistrationsPerPeriod = limit(server.MaxRegistrationsPerMonth);
    rules.maxDeregistrationsPerPeriod = limit(server.MaxDeregistrationsPerMonth);
    rules.registrationPeriodInDays = rules.deregistrationPeriodInDays = server.PeriodDays ?? -1;

    playbackModel.heartbeatFrequency = server.HeartbeatFrequency ?? -1;
    playbackModel.markWatchedFromEnd = server.ResumePointRecordEnd ?? 0;
  }
}

/** Reads a limit: 0 is none. */
const limit = (count = 0) => (count > 0 ? count : -1);

const VERSION = "versionNumber";
const versions = () => new LocalStorage("keltra.zxol.config.LoadZxolConfigCommand");

/** Stores the version for the next start, and for a later version of the app, to tell which one it follows. */
function keepVersion(version: string): void {
  const storage = versions();
  storage.set(VERSION, version);
  storage.save();
}

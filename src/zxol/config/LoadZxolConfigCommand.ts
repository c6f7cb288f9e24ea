import type { Results } from "odata/JsonTranscoder";
import { ODataService } from "odata/ODataService";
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
  private readonly service = need(ODataService, "Data");
  private readonly config = need(Config);
  private readonly deviceModel = need(DeviceModel);
  private readonly playbackModel = need(PlaybackModel);

  static query(): Query {
    return Query.on("Configurations").top(1);
  }

  override execute(): void {
    this.loader = this.service.createLoader(LoadZxolConfigCommand.query());
    this.loader.load();
  }

  protected override loadCompleted({ results: [server] }: Results<ServerConfiguration>): void {
    if (server) this.apply(server);
    this.completed(server ?? {});
  }

  private apply(server: ServerConfiguration): void {
    const { config, deviceModel, playbackModel } = this;
    const { InternalVersion } = server;
    config.zxol = server;
    config.appVersion = InternalVersion == null ? App.version : `${App.version}.${InternalVersion}`;
    this.keepVersion(config.appVersion);

    const { rules } = deviceModel;
    rules.maxRegisteredDevices = server.MaxDevicesPerUserAccount ?? -1;
    rules.maxRegistrationsPerPeriod = server.MaxRegistrationsPerMonth ?? -1;
    rules.maxDeregistrationsPerPeriod = server.MaxDeregistrationsPerMonth ?? -1;
    rules.registrationPeriodInDays = rules.deregistrationPeriodInDays = server.PeriodDays ?? -1;

    playbackModel.heartbeatFrequency = server.HeartbeatFrequency ?? -1;
    playbackModel.markWatchedFromEnd = server.ResumePointRecordEnd ?? 0;
  }

  /** For a later version of the app, to tell which one it follows. */
  private keepVersion(version: string): void {
    const storage = new LocalStorage("keltra.zxol.config.LoadZxolConfigCommand");
    storage.set("versionNumber", version);
    storage.save();
  }
}

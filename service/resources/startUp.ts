import { list } from "../wire/Listing";
import { CONFIGURATION } from "./kinds";
import type { Resources } from "./Resources";

const BUILD = "0.5.15";

export const startUp = {
  "GET DetectDevice/$value": (ask) => ask.device,

  "GET CheckAppVersion": (_ask, { switches: { settings } }) => ({
    android: { version: settings.forceVersion ?? BUILD, forceUpdate: settings.forceVersion !== undefined },
  }),

  "GET Configurations": (ask) =>
    list(ask, CONFIGURATION, [
      {
        InternalVersion: "7",
        MaxDevicesPerUserAccount: 5,
        MaxRegistrationsPerMonth: 4,
        MaxDeregistrationsPerMonth: 2,
        PeriodDays: 30,
        HeartbeatFrequency: 60,
        ResumePointRecordEnd: 90,
      },
    ]),
} satisfies Partial<Resources>;

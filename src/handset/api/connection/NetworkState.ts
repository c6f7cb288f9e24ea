import { enumeration, type EnumOf } from "zcore/Enum";

export const NetworkState = enumeration({
  Cell: null,
  Ethernet: null,
  None: null,
  Unknown: null,
  Wifi: null,
});
export type NetworkState = EnumOf<typeof NetworkState>;

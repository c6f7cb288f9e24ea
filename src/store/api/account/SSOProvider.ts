import { enumeration, type EnumOf } from "zcore/Enum";

export const SSOProviderType = enumeration({ Facebook: null, Google: null, Twitter: null });
export type SSOProviderType = EnumOf<typeof SSOProviderType>;

/** Who vouches for a customer who signs in with an identity of theirs. */
export class SSOProvider {
  constructor(readonly type: SSOProviderType) {}

  toString(): string {
    return this.type.name;
  }
}

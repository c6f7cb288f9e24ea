import { enumeration, type EnumOf } from "zcore/Enum";

export const SSOProviderType = enumeration({ Facebook: null, Google: null, Twitter: null });
export type SSOProviderType = EnumOf<typeof SSOProviderType>;

/** An identity provider that a customer can sign in with. */
export class SSOProvider {
  constructor(readonly type: SSOProviderType) {}

  toString(): string {
    return this.type.name;
  }
}

import { enumeration, type EnumOf } from "zcore/Enum";

export const LoaderErrorType = enumeration({
  /** No connection, or the server answered with an error. */
  IO: (message: string) => ({ message }),
  /** The request could not be sent. */
  Security: (message: string) => ({ message }),
  /** The content could not be parsed. */
  Format: (message: string) => ({ message }),
  /** The parsed content could not be made use of. */
  Data: (message: string, data: unknown) => ({ message, data }),
});
export type LoaderErrorType = EnumOf<typeof LoaderErrorType>;

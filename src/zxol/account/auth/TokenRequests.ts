import { ResponderSignal1, ResponderSignal2 } from "app/mvc/ResponderSignal";
import { Credentials } from "store/api/account/Credentials";
import { Token } from "zxol/account/auth/Token";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** Signs in at the service, for these scopes. Completes when the tokens are stored. */
export class GetUserAccountToken extends ResponderSignal2<Credentials, TokenScope[], void> {
  constructor() {
    super(Credentials, Array);
  }
}

/** Takes the profile as the credentials' `data`, with its PIN as password. Completes when the tokens are stored. */
export class GetUserProfileToken extends ResponderSignal2<Credentials, TokenScope[], Token[]> {
  constructor() {
    super(Credentials, Array);
  }
}

/** Puts a new token in the place of one that has expired. */
export class RenewToken extends ResponderSignal1<Token, Token> {
  constructor() {
    super(Token);
  }
}

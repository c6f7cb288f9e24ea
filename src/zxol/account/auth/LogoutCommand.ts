import { ServiceCommand } from "app/mvc/ServiceCommand";
import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { ReloadPage } from "store/api/page/PageRequests";
import { maybe, need } from "zinject/need";
import { UnsavedPlaces } from "zxol/account/profile/UnsavedPlaces";
import { UserState } from "zxol/account/UserState";
import { PaymentLedger } from "zxol/commerce/PaymentLedger";

export class LogoutCommand extends ServiceCommand {
  private readonly userState = need(UserState);
  private readonly unsavedPlaces = need(UnsavedPlaces);
  private readonly paymentLedger = need(PaymentLedger);
  private readonly getAccountCredentials = need(GetAccountCredentials);
  private readonly getProfileCredentials = need(GetProfileCredentials);
  private readonly reloadPage = maybe(ReloadPage);

  override execute(): void {
    this.userState.clear();
    this.unsavedPlaces.clear();
    this.paymentLedger.tidy();
    // Nobody is left to answer an open prompt.
    this.getAccountCredentials.cancel();
    this.getProfileCredentials.cancel();
    this.reloadPage?.dispatch();
    this.completed();
  }
}

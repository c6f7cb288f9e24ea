import { Query } from "odata/Query";
import { StaticPaths } from "store/api/page/StaticPaths";
import { need } from "zinject/need";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

/** Has a letter sent with a link for a new password. */
export class ForgotPasswordCommand extends ODataServiceCommand {
  private readonly email = need(String);
  private readonly staticPaths = need(StaticPaths);

  override execute(): void {
    const { email: Email, staticPaths } = this;
    const ReturnUri = staticPaths.websiteUrl + staticPaths.RESET_PASSWORD;
    this.send(this.service.createLoader(Query.on("ResetPassword")), { ReturnUri, Email });
  }
}

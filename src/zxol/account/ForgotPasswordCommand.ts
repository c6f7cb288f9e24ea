import { ODataService } from "odata/ODataService";
import { Query } from "odata/Query";
import { StaticPaths } from "store/api/page/StaticPaths";
import type { Injects } from "zinject/Injects";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";
import { Config } from "zxol/config/Config";

/** Has a letter sent with a link for a new password. */
export class ForgotPasswordCommand extends ODataServiceCommand {
  email!: string;
  service!: ODataService;
  staticPaths!: StaticPaths;
  config!: Config;

  static override inject(): Injects<ForgotPasswordCommand> {
    return { email: String, service: [ODataService, "Data"], staticPaths: StaticPaths, config: Config };
  }

  override execute(): void {
    const { email: Email, config, staticPaths } = this;
    const loader = this.service.createLoader(Query.on("ResetPassword"));
    this.loader = loader;
    loader.send({ ReturnUri: `${config.websiteUrl}${staticPaths.RESET_PASSWORD}`, Email });
  }

  protected override loadCompleted(): void {
    this.completed();
  }
}

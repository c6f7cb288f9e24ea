import { ServiceError } from "app/mvc/ServiceError";
import { ODataService } from "odata/ODataService";
import { Query } from "odata/Query";
import { parameters } from "zcore/util/QueryStrings";
import { need } from "zinject/need";
import { authorise } from "zxol/account/auth/authorise";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

/** Base of the commands for people who come by the link of a letter. The link brings the token. */
export abstract class LinkCommand extends ODataServiceCommand {
  protected readonly service = need(ODataService, "Data");

  protected ask(operation: string, payload: object): void {
    const loader = this.service.createLoader(Query.on(operation).once());
    const token = parameters.get("Token");
    if (!token) {
      const message = "A Token value is required via the Browser's Query String";
      this.failed(new ServiceError(ServiceError.PROCESSING, message, loader.url));
      return;
    }
    this.loader = authorise(loader, token, "POST");
    loader.send(payload);
  }

  protected override loadCompleted(): void {
    forgetToken();
    this.completed();
  }

  /** Who has mistyped something needs the token once more. */
  protected override failed(error: ServiceError): void {
    if (error.statusCode === 401 || error.statusCode === 403) forgetToken();
    super.failed(error);
  }
}

/** Nobody who learns the page's address later shall find the token in it. */
function forgetToken(): void {
  const address = new URL(location.href);
  if (!address.searchParams.has("Token")) return;
  address.searchParams.delete("Token");
  history.replaceState(history.state, "", address);
}

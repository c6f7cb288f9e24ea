import { Query } from "odata/Query";
import { Registration } from "store/api/account/AccountRequests";
import { SSOProvider } from "store/api/account/SSOProvider";
import { StaticPaths } from "store/api/page/StaticPaths";
import { Timer } from "zcore/util/Timer";
import { need } from "zinject/need";
import { TokenBuilder } from "zxol/account/auth/TokenBuilder";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

const WIDTH = 640;
const HEIGHT = 520;

/**
 * Lets a social network say who the customer is, in a window of its own. The service leads that back to the app's
 * callback page, which posts the identity token here and closes.
 */
export class GetIdentityTokenCommand extends ODataServiceCommand<Registration> {
  private readonly provider = need(SSOProvider);
  private readonly registration = need(Registration);
  private readonly staticPaths = need(StaticPaths);

  private popup: Window | null = null;
  private readonly timer = new Timer(5000);

  override execute(): void {
    const query = Query.on("GetIdentityToken")
      .parameter("Provider", `'${this.provider.toString()}'`)
      .parameter("ReturnUri", `'${location.origin}${this.staticPaths.SSO_CALLBACK}'`);
    const top = screen.height / 2 - HEIGHT / 2;
    const left = screen.width / 2 - WIDTH / 2;
    this.popup = window.open(
      this.service.createLoader(query).url!,
      "ssoPopup",
      `width=${WIDTH},height=${HEIGHT},top=${top},left=${left},` +
        "resizable=1,location=0,menubar=0,scrollbars=1,status=0,toolbar=0",
    );
    this.popup?.focus();
    window.addEventListener("message", this.confirm);
    this.timer.ticked.add(() => {
      if (!this.popup || this.popup.closed) this.cancel();
    });
    this.timer.start();
  }

  protected override stop(): void {
    super.stop();
    this.leave();
  }

  /** Takes messages only from the window that was opened here, on the app's own page: any page may send some. */
  private readonly confirm = ({ source, origin, data }: MessageEvent): void => {
    const { identityToken } = (data ?? {}) as { identityToken?: unknown };
    if (source !== this.popup || origin !== location.origin || typeof identityToken !== "string") return;
    const record = { Token: identityToken, TokenType: "Identity", IsRefreshable: false };
    const [token] = TokenBuilder.buildAll([record]);
    if (!token) return;
    this.leave();
    const { registration } = this;
    const known = Object.entries(token).filter(([name, value]) => name in registration && value != null);
    Object.assign(registration, Object.fromEntries(known), {
      native: token,
      ssoVerified: true,
      lockEmailField: true,
    });
    this.completed(registration);
  };

  private leave(): void {
    window.removeEventListener("message", this.confirm);
    this.timer.stop();
  }
}

import { Query } from "odata/Query";
import { Registration } from "store/api/account/AccountRequests";
import { StaticPaths } from "store/api/page/StaticPaths";
import { capitalize } from "zcore/util/Strings";
import { need } from "zinject/need";
import { authorise } from "zxol/account/auth/authorise";
import { IdentityToken } from "zxol/account/auth/Token";
import { birthdayModifier } from "zxol/common/birthdayModifier";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

/** Opens an account. The service sends a letter, whose link confirms it. */
export class CreateUserAccountCommand extends ODataServiceCommand {
  private readonly registration = need(Registration);
  private readonly staticPaths = need(StaticPaths);

  protected override readonly properties = {
    FirstName: "firstName",
    LastName: "lastName",
    Email: "email",
    Password: "password",
    PinCode: "pin",
    Gender: "gender",
    Birthday: "birthday",
    SendMarketingMaterial: "marketing",
    AddressLine1: "addressLine1",
    AddressLine2: "addressLine2",
    Postcode: "postcode",
    City: "city",
    State: "state",
    Country: "country",
    TrackUsage: "trackUsage",
  };
  protected override readonly propertyModifiers = [birthdayModifier];

  override execute(): void {
    const { registration, staticPaths } = this;
    const { native: token, gender, birthday, country, trackUsage = true } = registration;
    const loader = this.service.createLoader(Query.on("CreateUserAccount").once());
    if (token instanceof IdentityToken) authorise(loader, token.id, "POST");
    const form = Object.assign({}, registration, {
      gender: gender && capitalize(gender),
      birthday: birthday?.toISOString(),
      country: country?.value,
      trackUsage,
    });
    const fields = Object.entries(this.properties).map(([theirs, ours]) => [
      theirs,
      form[ours as keyof typeof form],
    ]);
    this.send(loader, {
      ReturnUri: staticPaths.websiteUrl + staticPaths.CONFIRM_ACCOUNT,
      ...(Object.fromEntries(fields) as object),
    });
  }
}

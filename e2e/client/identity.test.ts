import { AccountModel } from "store/api/account/AccountModel";
import {
  ChangePassword,
  ConfirmAccount,
  ConfirmPassword,
  EditAccount,
  ForgotPassword,
  GetAccountCredentials,
  Login,
  Logout,
  Register,
  RegisterViaSSO,
  ResetPassword,
  UpdatedPassword,
} from "store/api/account/AccountRequests";
import { AuthOutcome } from "store/api/account/AuthOutcome";
import { Credentials } from "store/api/account/Credentials";
import { BookmarkItem, RateItem } from "store/api/account/profile/ItemSessionRequests";
import {
  ChangePin,
  CreateProfile,
  DeleteProfile,
  EditProfile,
  GetProfileCredentials,
  NewPin,
  ResetPin,
  SwitchProfile,
  UpdatedPin,
} from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { SSOProvider, SSOProviderType } from "store/api/account/SSOProvider";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { TClassification } from "store/api/item/TClassification";
import { TMovie } from "store/api/item/TMovie";
import { StaticPaths } from "store/api/page/StaticPaths";
import { expect, onTestFinished, test } from "vitest";
import { parameters } from "zcore/util/QueryStrings";
import { AccountModel as ZxolAccountModel } from "zxol/account/AccountModel";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ForceProfilePinEntry, GetUserProfile } from "zxol/account/profile/ProfileRequests";
import { UserState } from "zxol/account/UserState";
import { ratingItems } from "../../service/catalogue/ratings";
import { type Client, openClient, settled } from "./openClient";

TClassification.cache = new Map(
  ratingItems.map(({ Id, Title, Metadata }) => {
    const classification = new TClassification({ Metadata }, Id, Title);
    classification.level = Metadata?.Level ?? 0;
    return [Id, classification];
  }),
);
const fifteen = TClassification.cache.get("rating-15")!;

/**
 * Somebody at the sign-in form or the PIN prompt. Both stay open until the service takes what is typed, and cancel
 * their request when they close.
 */
class Person {
  readonly told: string[] = [];
  private open: GetAccountCredentials | GetProfileCredentials | null = null;

  constructor(readonly client: Client) {
    const { succeeded, failed } = client.get(AuthOutcome);
    failed.add(({ message }) => this.told.push(message));
    succeeded.add(() => this.close());
  }

  close(): void {
    this.open?.cancel();
    this.open = null;
  }

  /** Types as soon as there is a prompt for it. */
  async type(password: string, user = "", fields: { keep?: boolean; profile?: TProfile | null } = {}) {
    const { keep = false, profile = this.client.get(AccountModel).activeProfile } = fields;
    const prompts = [this.client.get(GetAccountCredentials), this.client.get(GetProfileCredentials)];
    await expect
      .poll(() => (this.open = prompts.find(({ answers }) => answers.size > 0) ?? null))
      .not.toBe(null);
    const credentials = new Credentials(user && `${user}@vantori.example`, password, keep);
    credentials.data = profile;
    this.open?.complete(credentials);
  }

  async signIn(user: string, keep = false): Promise<TProfile> {
    const { client } = this;
    const signedIn = new Promise<TProfile>((resolve) => client.get(AccountModel).signedIn.addOnce(resolve));
    client.get(Login).dispatch();
    await this.type("popcorn", user, { keep });
    const profile = await signedIn;
    await expect.poll(() => client.get(Login).answers.size).toBe(0);
    await client.log();
    return profile;
  }
}

const openPerson = () => new Person(openClient());

test("signs in by hand; the tokens are kept as long as the user wants", async () => {
  const person = openPerson();
  const { client, told } = person;
  const answers: unknown[] = [];
  client.get(Login).completed.add((answer) => answers.push(answer));
  const requests = [
    "POST GetUserAccountToken",
    "GET UserAccounts('ada')",
    "GET Entitlements",
    "GET UserProfiles('ada-1')",
    "GET Devices",
  ];
  client.get(Login).dispatch();
  await person.type("corn", "ada", { keep: true });
  await expect.poll(() => told).toEqual(["Incorrect account details."]);
  await person.type("popcorn", "ada", { keep: true });
  await expect.poll(() => client.get(Login).answers.size).toBe(0);
  expect(await client.log()).toEqual(["POST GetUserAccountToken", ...requests]);
  expect([answers, client.get(AccountModel).activeProfile?.firstName]).toEqual([[], "Ada"]);
  expect([Object.keys(localStorage).filter((key) => key.endsWith("Tokens")), sessionStorage.length]).toEqual([
    ["zxol.account.AccountModelSavedTokens", "zxol.account.profile.ProfileModelSavedTokens"],
    0,
  ]);
  expect(JSON.stringify(localStorage)).not.toMatch(/popcorn|1234|ada@/);

  const again = client.restart();
  await again.ask(Login);
  expect(await again.log()).toEqual(requests.slice(1));
});

/** The tokens that a former start has left are over by now. */
async function startLater(user: string): Promise<Client> {
  const client = openClient();
  await client.set({ tokenSeconds: 1 });
  client.get(ZxolAccountModel).sessionExpiry = client.get(ProfileModel).sessionExpiry = false;
  await client.signIn(user);
  await client.set({ tokenSeconds: "" as never });
  await client.log();
  return client.restart();
}

test("a start with expired tokens renews each once", async () => {
  const client = await startLater("ada");
  await client.ask(Login);
  expect(await client.log()).toEqual([
    "POST RefreshToken",
    "GET UserAccounts('ada')",
    "GET Entitlements",
    "POST RefreshToken",
    "GET UserProfiles('ada-1')",
    "GET Devices",
  ]);
  const again = client.restart();
  await again.ask(Login);
  expect(await again.log()).not.toContain("POST RefreshToken");
});

test("a start whose tokens are refused asks nobody, and can go on signed out", async () => {
  const client = await startLater("forgotten");
  await expect(client.ask(Login)).rejects.toMatchObject({ statusCode: 403 });
  expect(await client.log()).toEqual(["POST RefreshToken"]);
  client.get(UserState).clear();
  expect([localStorage.length, client.get(AccountModel).activeProfile]).toEqual([0, null]);
});

test("signing out leaves nothing of the user, whatever comes in later", async () => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("ada");
  await client.set({ resource: "UserProfiles()", delay: 50 });
  const late = client.ask(GetUserProfile);
  await client.ask(Logout);
  await expect(late).rejects.toThrow("cancelled");
  expect(client.get(AccountModel)).toMatchObject({
    account: null,
    activeProfile: null,
    inactiveProfiles: [],
    defaultPaymentMethodId: null,
  });
  expect([sessionStorage.length, client.get(ItemSessionModel).numBookmarks]).toEqual([0, 0]);
  expect(client.get(ProfileModel).ticket).toMatchObject({ subscriptionId: "", maxClassification: null });
});

test("many requests at once share one new token for each scope", async () => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("ada");
  await client.expireTokens();
  const film = (id: string) => new TMovie(null, id);
  await Promise.all([
    client.ask(BookmarkItem, film("1001")),
    client.ask(BookmarkItem, film("1003")),
    client.ask(RateItem, film("1001"), 7),
  ]);
  const requests = await client.requests();
  expect(requests.filter(({ path }) => path === "RefreshToken")).toHaveLength(1);
  const done = requests.filter(({ status, verb }) => status < 300 && verb === "POST");
  expect(done.map(({ path, token }) => [path, token])).toEqual([
    ["RefreshToken", undefined],
    ["Bookmarks", "UserProfile Catalog ada-1"],
    ["Bookmarks", "UserProfile Catalog ada-1"],
    ["Items('1001')/RateItem", "UserProfile Catalog ada-1"],
  ]);
});

test("switches to the profile that the user chooses, once the PIN is right", async () => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("family");
  const model = client.get(AccountModel);
  const marks = client.get(ItemSessionModel);
  marks.itemBookmarks.set("1001", "mine");
  const [child = TProfile.NULL] = model.inactiveProfiles;

  const given_up = client.ask(SwitchProfile, TProfile.NULL);
  await person.type("0000", "", { profile: child });
  await expect.poll(() => person.told).toEqual(["That is not the right PIN."]);
  person.close();
  await expect(given_up).rejects.toThrow("cancelled");
  expect([model.activeProfile?.firstName, marks.numBookmarks]).toEqual(["Rosa", 1]);

  const activated: (string | undefined)[] = [];
  model.profileActivated.add((profile) => activated.push(profile?.id));
  const switched = client.ask(SwitchProfile, TProfile.NULL);
  await person.type("1234", "", { profile: child });
  await switched;
  expect([activated, marks.numBookmarks]).toEqual([["pending", "family-2"], 3]);
  expect(model.inactiveProfiles.map(({ id }) => id)).toEqual(["family-1"]);
  expect(client.get(ProfileModel).ticket).toMatchObject({
    profileId: "family-2",
    maxClassification: TClassification.cache.get("rating-pg"),
  });
});

test("a profile whose marks can't be loaded is active all the same", async () => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("family");
  const [child = TProfile.NULL] = client.get(AccountModel).inactiveProfiles;
  await client.set({ resource: "UserProfiles()", status: 500 });
  const switched = client.ask(SwitchProfile, child);
  await person.type("1234", "", { profile: child });
  await expect(switched).rejects.toMatchObject({ statusCode: 500 });
  expect([client.get(AccountModel).activeProfile, client.get(ItemSessionModel).numBookmarks]).toEqual([
    child,
    0,
  ]);
});

test("protecting from 15 on asks for the PIN, and changes nothing else", async () => {
  const person = openPerson();
  const { client } = person;
  const ada = await person.signIn("ada");
  await client.set({ resource: "UserProfiles()", times: 1, status: 403, code: "6" });
  const protect = { id: ada.id, firstName: "Ada", minGuardedClassification: fifteen };
  const refused = client.ask(EditProfile, protect);
  await person.type("1234");
  await expect(refused).rejects.toMatchObject({ code: "6" });
  expect(ada.minGuardedClassification).toBe(null);
  await client.log();

  const edited = client.ask(EditProfile, protect);
  await person.type("1234");
  expect(await edited).toBe(ada);
  expect(await client.requests()).toMatchObject([
    { path: "GetUserProfileToken" },
    {
      verb: "MERGE",
      path: "UserProfiles('ada-1')",
      token: "UserProfile Settings ada-1",
      body: { FirstName: "Ada", GuardRatingRestrictions: ["rating-15", "rating-18"] },
    },
  ]);
  const again = client.restart();
  await again.ask(Login);
  expect(again.get(AccountModel).activeProfile).toMatchObject({
    minGuardedClassification: fifteen,
    maxClassification: null,
    email: "ada@vantori.example",
    gender: "Female",
    hasPin: true,
    canPurchase: true,
    marketing: true,
  });
});

test("a PIN is changed by who knows it, and reset by who knows the password", async () => {
  const person = openPerson();
  const { client, told } = person;
  const ada = await person.signIn("ada");
  const change = (oldPin: string, pin: string) =>
    client.ask(ChangePin, ada, Object.assign(new UpdatedPin(), { oldPin, pin, pin2: pin }));
  const refused = change("0000", "2222");
  await expect.poll(() => told).toEqual(["That is not the right PIN."]);
  const changed = change("1234", "2222");
  await expect(refused).rejects.toThrow("cancelled"); // by the next try
  expect(await changed).toBe(ada);

  const confirmed = client.ask(ConfirmPassword);
  await person.type("popcorn");
  await confirmed;
  await client.ask(ResetPin, ada, Object.assign(new NewPin(), { pin: "3333", pin2: "3333" }));

  const proven = client.ask(ForceProfilePinEntry);
  await person.type("2222");
  await expect.poll(() => told).toHaveLength(2);
  await person.type("3333");
  await proven;
});

test("a profile without a PIN chooses one before the sign-in is over", async () => {
  const person = openPerson();
  await person.signIn("new"); // nothing shows the welcome page so far
  const client = person.client.restart();
  const welcomed: string[] = [];
  client.get(TriggerAction).add((action) => {
    welcomed.push(action.type.name);
    action.captured = true;
  });
  const login = client.get(Login).dispatch();
  await expect.poll(() => welcomed).toEqual(["ShowWelcomeScreen"]);
  const { activeProfile } = client.get(AccountModel);
  await expect(client.ask(ForceProfilePinEntry)).rejects.toThrow("cancelled"); // to the welcome page instead
  expect([welcomed.length, client.get(Login).answers.size]).toEqual([2, 1]);

  const finished = settled(login);
  await client.ask(ChangePin, activeProfile!, Object.assign(new UpdatedPin(), { pin: "1234" }));
  expect([await finished, activeProfile?.hasPin]).toEqual([null, true]);
});

test("opens an account, and gets into it by the links of two letters", async () => {
  const client = openClient();
  const openLetter = async () => {
    const link = new URL((await client.letter())!.link);
    (parameters as Map<string, string>).set("Token", link.searchParams.get("Token")!);
  };
  onTestFinished(() => void (parameters as Map<string, string>).delete("Token"));
  const registration = {
    firstName: "Mina",
    lastName: "O'Hare",
    email: "mina@vantori.example",
    password: "lighthouse",
    birthday: new Date(),
    country: { value: "AU" },
  };
  await expect(client.ask(ConfirmAccount)).rejects.toMatchObject({ code: "PROCESSING" });
  await expect(client.ask(Register, registration)).rejects.toMatchObject({
    raw: [{ path: "dobYear", message: "You must be 18+ to register for an account." }],
  });
  await client.ask(Register, { ...registration, birthday: new Date("1990-02-03T00:00:00Z") });
  await openLetter();
  await client.ask(ConfirmAccount);
  await client.ask(ForgotPassword, registration.email);
  await openLetter();
  await client.ask(ResetPassword, new Credentials(registration.email, "popcorn"));

  const mina = await new Person(client).signIn("mina");
  expect([mina.fullName, client.get(AccountModel).account?.trackUsage]).toEqual(["Mina O'Hare", true]);
});

test("changes the account and its password, adds a profile and removes it", async () => {
  const person = openPerson();
  const { client } = person;
  const ada = await person.signIn("ada");
  const model = client.get(AccountModel);
  const address = model.account!.address!.clone();
  address.addressLine2 = "Flat 3";
  address.country.code = "gb";
  await expect(client.ask(EditAccount, { profile: { id: "other" }, address })).rejects.toMatchObject({
    message: "Account Profile ID does not match.",
  });
  const edited = client.ask(EditAccount, { profile: { id: ada.id, lastName: "" }, address });
  await person.type("popcorn");
  expect(await edited).toMatchObject({
    address: { addressLine2: "Flat 3", country: { code: "GB", name: "United Kingdom" } },
    profile: { fullName: "Ada ", canPurchase: true },
  });

  const password = (oldPassword: string) =>
    client.ask(ChangePassword, Object.assign(new UpdatedPassword(), { oldPassword, password: "peanuts" }));
  const refused = password("wrong");
  await expect.poll(() => person.told).toEqual(["Incorrect account details."]);
  const changed = password("popcorn");
  await expect(refused).rejects.toThrow("cancelled");
  await changed;

  // The profile got its token along with the account's.
  const bo = await client.ask(CreateProfile, { firstName: "Bo", email: "", maxClassification: fifteen });
  expect([bo.maxClassification, model.inactiveProfiles]).toEqual([fifteen, [bo]]);
  await expect(client.ask(DeleteProfile, ada.id)).rejects.toMatchObject({
    message: "You cannot remove the active profile",
  });
  expect(await client.ask(DeleteProfile, bo.id)).toBe(bo);
  expect(model.inactiveProfiles).toEqual([]);
});

test("a social network vouches for a new customer in a window of its own", async () => {
  const client = openClient();
  Object.assign(client.get(StaticPaths), { SSO_CALLBACK: "/www/sso-callback.html" });
  const form = { firstName: "", email: "", city: "" };
  const answer = client.ask(RegisterViaSSO, new SSOProvider(SSOProviderType.Facebook), form);
  window.postMessage({ identityToken: "stranger" }, location.origin);
  expect(await answer).toMatchObject({
    firstName: "Robin",
    email: "robin.marsh@vantori.example",
    city: "",
    lockEmailField: true,
  });
});

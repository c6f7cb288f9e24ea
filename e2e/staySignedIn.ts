import type { Page } from "playwright-core";
import type { Desk } from "./Desk";

/** Leaves the tokens of a demo account on the device, as somebody does who stays signed in. */
export async function staySignedIn(page: Page, desk: Desk, name: string): Promise<void> {
  const answer = await page.request.post(`${desk.home}/xol/api/v1/dataservice/GetUserAccountToken`, {
    data: { Email: `${name}@vantori.example`, Password: "popcorn", Scope: "Catalog" },
  });
  const { value } = (await answer.json()) as { value: { Token: string; TokenType: string }[] };
  await page.goto("/phone/icon.png"); // of the same origin, without the app
  await page.evaluate((tokens) => {
    for (const [type, store] of [
      ["UserAccount", "zxol.account.AccountModel"],
      ["UserProfile", "zxol.account.profile.ProfileModel"],
    ] as const) {
      const token = tokens.find(({ TokenType }) => TokenType === type)!;
      localStorage.setItem(`${store}SavedTokens`, JSON.stringify([[token.Token, token]]));
    }
  }, value);
}

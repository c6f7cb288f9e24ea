import { AccountPasswordAlertViewMediator } from "store/account/common/ProfilePromptMediators";
import { AccountPasswordAlertView } from "store/account/login/large/AccountPasswordAlertView";
import { AccountModel } from "store/api/account/AccountModel";
import { TProfile } from "store/api/account/profile/TProfile";
import { TAccount } from "store/api/account/TAccount";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";
import { Node } from "zui/core/Node";

test("the prompt for the account's password names the account's owner to a child", () => {
  const profile = (firstName: string) => set(new TProfile(), { firstName });
  const accountModel = new AccountModel();
  accountModel.account = set(new TAccount(), { profile: profile("Rosa") });
  accountModel.activeProfile = profile("Pip");
  const injector = new Injector();
  injector.mapValue(AccountModel, accountModel);

  const view = new AccountPasswordAlertView();
  const mediator = injector.instantiate(AccountPasswordAlertViewMediator);
  mediator.setViewComponent(view);
  mediator.onRegister();
  Node.validator.validate();
  expect(view.element.textContent).toContain("Rosa");
});

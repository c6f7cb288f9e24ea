import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { ServiceError } from "app/mvc/ServiceError";
import { AccountPasswordAlertViewMediator } from "store/account/common/ProfilePromptMediators";
import { AccountPasswordAlertView } from "store/account/login/large/AccountPasswordAlertView";
import { AccountModel } from "store/api/account/AccountModel";
import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { AuthOutcome } from "store/api/account/AuthOutcome";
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

test("a prompt whose answer fails while another alert covers it takes the next answer", () => {
  const injector = new Injector();
  for (const type of [AccountModel, AlertModel, AuthOutcome, GetAccountCredentials])
    injector.mapSingleton<object>(type);
  const view = new AccountPasswordAlertView();
  view.data = injector.getInstance(AlertModel).raise(new Alert());
  const show = () => {
    const mediator = injector.instantiate(AccountPasswordAlertViewMediator);
    mediator.setViewComponent(view);
    mediator.onRegister();
    Node.validator.validate();
    return mediator;
  };
  const mediator = show();
  const password = view.element.querySelector("input")!;
  password.value = "popcorn";
  password.dispatchEvent(new Event("input"));
  password.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter" }));
  Node.validator.validate();
  expect(password.disabled).toBe(true);

  mediator.onRemove();
  injector.getInstance(AuthOutcome).failed.dispatch(new ServiceError("", "No connection"));
  show();
  expect(password.disabled).toBe(false);
});

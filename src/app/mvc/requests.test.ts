import { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertModel } from "app/alert/AlertModel";
import { AlertView } from "app/alert/AlertView";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { RaiseAlertCommand } from "app/alert/RaiseAlertCommand";
import type { ActionSequence } from "app/mvc/ActionSequence";
import type { Answer } from "app/mvc/Answer";
import { AsyncInProgress } from "app/mvc/AsyncInProgress";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import { ResponderSignal0, ResponderSignal1 } from "app/mvc/ResponderSignal";
import { SequenceCommand } from "app/mvc/SequenceCommand";
import { ServiceCommand } from "app/mvc/ServiceCommand";
import { ServiceError } from "app/mvc/ServiceError";
import { beforeEach, expect, test } from "vitest";
import { need } from "zinject/need";
import { HttpLoader } from "zloader/HttpLoader";
import { JsonLoader } from "zloader/JsonLoader";
import { ManualHttp } from "zloader/ManualHttp";
import { Context } from "zmvc/impl/Context";
import { ManualRoot } from "zmvc/ManualRoot";
import { Lib } from "zui/Lib";

class LoadFilm extends ResponderSignal1<string, string> {
  constructor() {
    super(String);
  }
}

let sent: Record<string, ManualHttp>;

class LoadFilmCommand extends ServiceCommand<string> {
  private readonly id = need(String);

  override execute(): void {
    const http = (sent[this.id] = new ManualHttp());
    this.loader = new JsonLoader(`/film/${this.id}`, http);
    this.loader.load();
  }

  protected override loadCompleted({ title }: { title: string }): void {
    this.completed(title.toUpperCase());
  }
}

let context: Context;
let loadFilm: LoadFilm;
let alerts: AlertModel;
let busy: boolean[];

beforeEach(() => {
  sent = {};
  busy = [];
  context = new Context(new ManualRoot());
  const { injector, commandMap } = context;
  for (const type of [AlertModel, AsyncInProgress]) injector.mapSingleton<object>(type);
  commandMap.mapSignalClass(RaiseAlert, RaiseAlertCommand);
  loadFilm = commandMap.mapSignalClass(LoadFilm, LoadFilmCommand);
  alerts = injector.getInstance(AlertModel);
  injector.getInstance(AsyncInProgress).add((running) => busy.push(running));
});

const nextFrame = () => Lib.frameEntered.dispatch();

/** How an answer or a request ends, as texts. */
function follow({ completed, failed, cancelled }: Answer | LoadFilm): string[] {
  const log: string[] = [];
  completed.add((result) => log.push(`completed ${String(result)}`));
  failed.add((error) => log.push(`failed ${error.code}: ${error.message}`));
  cancelled.add(() => log.push("cancelled"));
  return log;
}

test("two requests of one class under way at once keep their answers apart", () => {
  const everybody = follow(loadFilm);
  const [first, second, third] = ["1", "2", "3"].map((id) => loadFilm.dispatch(id)) as [
    Answer,
    Answer,
    Answer,
  ];
  const logs = [first, second, third].map(follow);
  sent["2"]!.answer(200, '{"title":"Two"}');
  first.cancel();
  expect(logs).toEqual([["cancelled"], [], []]);
  nextFrame();
  sent["3"]!.answer(500, "");
  sent["1"]!.answer(200, '{"title":"One"}');
  nextFrame();
  second.cancel();
  expect(logs).toEqual([["cancelled"], ["completed TWO"], ["failed SERVER ERROR: Http Error #500"]]);
  expect(everybody).toEqual(["cancelled", "completed TWO", "failed SERVER ERROR: Http Error #500"]);
  expect(busy.filter((running) => running)).toHaveLength(3);
  expect(busy.filter((running) => !running)).toHaveLength(3);
});

test("a request that wants only the newest answer cancels the others first", () => {
  loadFilm.cancelBeforeDispatch = true;
  const log = follow(loadFilm.dispatch("1"));
  const newest = follow(loadFilm.dispatch("2"));
  expect([log, newest, loadFilm.answers.size]).toEqual([["cancelled"], [], 1]);
});

test("a load that is cancelled from outside cancels the request", () => {
  let loader: HttpLoader | null = null;
  class LoadTextCommand extends ServiceCommand {
    override execute(): void {
      this.loader = loader = new HttpLoader("/text", new ManualHttp());
      loader.load();
    }
  }
  const log = follow(context.commandMap.mapSignalClass(ResponderSignal0, LoadTextCommand).dispatch());
  (loader as HttpLoader | null)?.cancel();
  expect(log).toEqual(["cancelled"]);
});

test.each([
  [404, "lost", 8001, "lost"],
  [200, '{"title":7}', 8003, "title.toUpperCase is not a function"],
])("a failure that nobody hears of is shown (%d)", (status, text, id) => {
  loadFilm.dispatch("1");
  sent["1"]!.answer(status, text);
  nextFrame();
  expect(alerts.active?.id).toBe(id);

  const heard = loadFilm.dispatch("1");
  heard.failed.addOnce(() => undefined);
  sent["1"]!.answer(status, text);
  nextFrame();
  expect(alerts.stack.size).toBe(1);
});

test("an alert with a view of its own is not used for a failure of that number", () => {
  alerts.register(new Alert(8001, { title: "Not subscribed", view: AlertView }));
  loadFilm.dispatch("1");
  sent["1"]!.answer(404, "");
  nextFrame();
  expect(alerts.active).toMatchObject({ id: Alert.UNKNOWN_ERROR, title: "Unknown Error" });
});

class Rate extends ResponderSignal0<string> {}

test("Retry runs the command again for the same answer, unless that was cancelled", () => {
  let tries = 0;
  class RateCommand extends ServiceCommand<string> {
    override execute(): void {
      if (++tries % 2) this.failed(new ServiceError("1008", "Refused"));
      else this.completed("rated");
    }
  }
  const rate = context.commandMap.mapSignalClass(Rate, RateCommand);
  const retry = () => {
    const { active } = alerts;
    active?.actioned?.(active, { title: "Retry", type: AlertActionType.Retry });
    nextFrame();
    nextFrame();
  };
  const results: string[] = [];
  rate.dispatch().completed.add((result) => results.push(result));
  nextFrame();
  expect([alerts.active?.id, results]).toEqual([1008, []]);
  retry();
  expect([alerts.active, results, tries]).toEqual([null, ["rated"], 2]);
  expect(busy).toEqual([true, false, true, false]);

  const unwanted = rate.dispatch();
  nextFrame();
  unwanted.cancel();
  retry();
  expect(tries).toBe(3);
});

test("`finally` calls back at the first end of the work alone", () => {
  const answer = new Rate().dispatch();
  let ends = 0;
  answer.finally(() => ends++);
  answer.fail(new ServiceError("1008", "Refused"));
  answer.reopen();
  answer.complete("rated");
  expect(ends).toBe(1);
});

test("a forwarded request ends as the other request does", () => {
  class RateCommand extends ForwardCommand<string> {
    protected dispatchForwardSignal() {
      return loadFilm.dispatch("1");
    }
  }
  const rate = context.commandMap.mapSignalClass(Rate, RateCommand);
  const answers = [rate.dispatch(), rate.dispatch(), rate.dispatch()] as const;
  const logs = answers.map(follow);
  const [one, two, three] = [...loadFilm.answers];
  one!.cancel();
  two!.complete("Film");
  nextFrame();
  answers[2].cancel();
  expect(logs).toEqual([["cancelled"], ["completed Film"], ["cancelled"]]);
  expect([three!.reopen(), loadFilm.answers.size]).toEqual([false, 0]);
});

// A prompt for credentials, and a command that needs them to sign in.
class AskWho extends ResponderSignal0<string> {}
class SignIn extends ResponderSignal0 {}
class CheckWho extends ResponderSignal1<string, void> {
  constructor() {
    super(String);
  }
}

class SignInCommand extends SequenceCommand {
  private readonly askWho = need(AskWho);
  private readonly checkWho = need(CheckWho);
  private who = "";

  protected populateSequence(sequence: ActionSequence): void {
    sequence.add("Ask", () => this.askWho.dispatch(), { completed: (who) => (this.who = who) });
    sequence.add("Check", () => this.checkWho.dispatch(this.who), {
      failed: () => {
        sequence.softStart(sequence.indexOf("Ask"));
        return true;
      },
    });
  }
}

function prompt() {
  const { injector, commandMap } = context;
  const [askWho, checkWho] = [new AskWho(), new CheckWho()];
  injector.mapValue(AskWho, askWho);
  injector.mapValue(CheckWho, checkWho);
  let prompts = 0;
  askWho.add(() => prompts++);
  const signIn = commandMap.mapSignalClass(SignIn, SignInCommand);
  const check = () => [...checkWho.answers][0]!;
  return { askWho, check, signIn, prompts: () => prompts };
}

const refused = new ServiceError("4", "Incorrect account details.");

test("a prompt answers each try, and may close once it has", () => {
  const { askWho, check, signIn, prompts } = prompt();
  const log = follow(signIn.dispatch());
  askWho.complete("nobody");
  check().fail(refused);
  askWho.complete("me");
  askWho.cancel();
  check().complete();
  expect([log, prompts()]).toEqual([["completed true"], 1]);
});

test.each([
  ["before it was answered", false],
  ["before the answer was refused", true],
])("a prompt closed %s cancels the request that waits for it", (_, answered) => {
  const { askWho, check, signIn } = prompt();
  const log = follow(signIn.dispatch());
  if (answered) askWho.complete("nobody");
  askWho.cancel();
  expect(log).toEqual(answered ? [] : ["cancelled"]);
  if (answered) check().fail(refused);
  expect(log).toEqual(["cancelled"]);
});

test("an outcome that comes while `dispatch` runs reaches listeners added right after it", async () => {
  class AtOnceCommand extends SequenceCommand {
    protected populateSequence(sequence: ActionSequence): void {
      sequence.add("Nothing", () => undefined);
    }
  }
  class NeverCommand extends SequenceCommand {
    protected populateSequence(): void {
      this.cancel();
    }
  }
  const { commandMap } = context;
  const log = follow(commandMap.mapSignalClass(Rate, AtOnceCommand).dispatch());
  const never = follow(commandMap.mapSignalClass(SignIn, NeverCommand).dispatch());
  await Promise.resolve();
  expect([log, never]).toEqual([["completed true"], ["cancelled"]]);
});

import { afterEach, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { DataComponent } from "zui/core/DataComponent";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Focus } from "zui/event/Focus";
import type { ButtonInput } from "zui/input/ButtonInput";
import { DataForm } from "zui/input/DataForm";
import { FormBuilder } from "zui/input/FormBuilder";
import { FormGroup } from "zui/input/FormGroup";
import { FormLabelPosition } from "zui/input/FormLabelPosition";
import { Theme } from "zui/input/Theme";
import { ThemeFormBuilder } from "zui/input/ThemeFormBuilder";
import { Lib } from "zui/Lib";

const validate = () => {
  Node.validator.validate();
};

let form: DataForm;
let builder: FormBuilder;

beforeEach(() => {
  form = new DataForm();
  form.width = 400;
  Lib.display.addChild(form);
  builder = new FormBuilder().build(form);
});
afterEach(() => {
  Focus.current = null;
  Lib.display.removeChild(form);
});

test("fills its inputs from a record, and writes it only when all are right", () => {
  builder.group("Name").text("name.first").required("first").text("name.last").endGroup();
  builder.text("city").text("no.way").range("age", 0, 120);
  const record = { name: { first: "Ann", last: "Lee" }, city: null, age: 30 };
  form.data = record;
  expect(form.inputs().map((input) => input.data)).toEqual(["Ann", "Lee", null, null, 30]);

  form.getInputWithPath("name.first")!.data = " ";
  form.getInputWithPath("city")!.data = "Rome";
  expect(form.validateData()).toEqual([{ isError: true, message: "first" }]);
  expect(record.city).toBeNull();
  form.getInputWithPath("name.first")!.data = "Bea ";
  expect(form.validateData()).toEqual([]);
  expect(record).toEqual({ name: { first: "Bea", last: "Lee" }, city: "Rome", age: 30 });

  form.data = null;
  expect(form.getInputData("city")).toBe("Rome");
  form.clearData();
  expect(form.inputs().map((input) => input.data)).toEqual(["", "", "", "", 0]);
  form.commitData();
  expect(record.city).toBe("Rome");
});

test("writes every change at once where it is bound", () => {
  builder.text("a").text("b");
  const record = { a: "", b: "" };
  form.data = record;
  form.bindData = true;
  validate();
  form.getInputWithPath("a")!.data = "1";
  validate();
  expect(record).toEqual({ a: "1", b: "" });
  form.bindData = false;
  validate();
  form.getInputWithPath("b")!.data = "2";
  validate();
  expect(record.b).toBe("");
});

test("a mark for differing inputs goes once they agree, one set by the service stays", () => {
  builder.password("password").password("again").matches("password", "They differ").text("city");
  const [password, again, city] = form.inputs();
  set(password!, { data: "popcorm" });
  set(again!, { data: "popcorn" });
  expect(form.validateData()).toHaveLength(1);
  city!.invalid = true;
  password!.data = "popcor";
  validate();
  expect(again!.invalid).toBe(true);
  password!.data = "popcorn";
  validate();
  expect([again!.invalid, city!.invalid]).toEqual([false, true]);
});

/** Which buttons of the form are on. */
const on = () => {
  validate();
  return (form.inputs() as ButtonInput[]).map(({ data }) => (data ? "x" : "-")).join("");
};

test("check boxes of one name give their values together", () => {
  builder
    .checkbox("genres", "Drama", "drama")
    .checkbox("genres", "Comedy", "comedy")
    .checkbox("genres", "News", "news");
  const [drama, comedy, news] = form.inputs();
  expect(form.getInputData("genres")).toBe("");
  drama!.action();
  news!.action();
  expect(form.getInputData("genres")).toBe("drama,news");
  comedy!.setFormData("comedy,none");
  expect(on()).toBe("xxx");
  drama!.data = false;
  comedy!.clearFormData();
  expect(on()).toBe("xxx");

  builder.checkbox("news", "News");
  form.inputs()[3]!.setFormData("true");
  expect(form.getInputData("news")).toBe(false);
});

test("of radio buttons with one name one is on, and they are checked together", () => {
  builder.radio("quality", "High", "high").required("choose").radio("quality", "Low", "low");
  const [high, low] = form.inputs();
  expect(high!.validateData().message).toBe("choose");
  expect([high!.invalid, low!.invalid]).toEqual([true, true]);
  expect(form.validateData()).toHaveLength(1);
  expect([high!.invalid, low!.invalid]).toEqual([true, true]);
  low!.action();
  expect([on(), high!.invalid]).toEqual(["-x", false]);
  low!.action();
  expect(on()).toBe("-x");
  high!.setFormData("high");
  expect([on(), form.getInputData("quality")]).toEqual(["x-", "high"]);
  form.data = { quality: null };
  expect(on()).toBe("--");
  for (const quality of ["high", "low"]) form.data = { quality }; // before the next frame
  expect(on()).toBe("-x");
});

test("a missing choice is one error, though the whole group is required", () => {
  builder.hgroup("Size").requiredGroup().radio("size", "S", "s").required("choose").radio("size", "L", "l");
  validate();
  expect(form.validateData()).toEqual([{ isError: true, message: "choose" }]);
  expect(form.inputs().map(({ invalid }) => invalid)).toEqual([true, true]);
  form.inputs()[1]!.action();
  expect(form.validateData()).toEqual([]);
});

test("a builder qualifies the input added last", () => {
  const link = new DataComponent();
  builder.text("email").add(link).size(200, 30).validationLabel("your email");
  expect(form.inputs()[0]).toMatchObject({ width: 200, height: 30, validationLabel: "your email" });
  builder.password("again").matches("email", "other");
  form.inputs()[0]!.data = "a";
  expect(form.validateData().map(({ message }) => message)).toEqual(["other"]);
  expect(() => builder.group("Empty").required()).toThrow("Error: no input");
  builder.endGroup().requiredGroup().select("country", ["a"], "Country");
  expect(form.inputs().at(-1)).toMatchObject({ required: false, dataLabel: "Country" });
});

test("a group marks its inputs together, and makes room for its label", () => {
  const themed = new ThemeFormBuilder(new Theme()).build(form);
  themed.text("alone").required();
  themed.hgroup("Name").requiredGroup().text("first").text("last");
  validate();
  const marks = (element: Element) => element.querySelectorAll(":scope > .view > .icon").length;
  const [alone, first, last] = form.inputs();
  const group = first!.container as FormGroup;
  expect([alone!, first!, last!, group].map(({ element }) => marks(element))).toEqual([1, 0, 0, 1]);
  expect([first!.required, last!.isInRequiredGroup]).toEqual([true, true]);
  expect(first!.y).toBe(group.labelText.height + 20);
  group.labelPosition = FormLabelPosition.Left;
  validate();
  expect([first!.x, first!.y]).toEqual([group.labelText.width + 20, 0]);
  group.required = false;
  validate();
  expect([marks(group.element), last!.required]).toEqual([0, false]);
});

test("Enter leads to the next text or select box that isn't hidden", () => {
  const themed = new ThemeFormBuilder(new Theme()).build(form);
  themed.text("first").text("hidden").checkbox("box", "Box").select("one", ["a", "b"]).text("last");
  themed.text("out of the layout");
  form.getInputWithPath("hidden")!.visible = false;
  form.getInputWithPath("out of the layout")!.setLaidOut(false);
  validate();
  const [first, , last] = form.element.querySelectorAll<HTMLInputElement>("input[type=text]");
  const enter = (repeat = false) =>
    document.activeElement!.dispatchEvent(
      new KeyboardEvent("keydown", { key: "Enter", bubbles: true, repeat }),
    );
  first!.focus();
  expect(first!.enterKeyHint).toBe("next");
  enter(true); // the key is held since the page before
  expect(document.activeElement).toBe(first);
  enter();
  expect(document.activeElement).toBe(form.element.querySelector("select"));
  last!.focus();
  expect(last!.enterKeyHint).toBe("done");
  enter();
  expect(document.activeElement).toBe(document.body);
});

import { RegisterForm } from "../src/store/account/register/RegisterForm";
import { StorefrontRegistrationFormData } from "../src/store/account/register/StorefrontRegistrationFormData";
import { Node } from "../src/zui/core/Node";
import { forgetSizes } from "../src/zui/display/textSizes";
import { Lib } from "../src/zui/Lib";

interface Shown {
  remove(): void;
}

/** The registration form, with its texts measured as for the first time. */
export function formWithToolkit(): Shown {
  forgetSizes();
  const form = new RegisterForm();
  form.data = new StorefrontRegistrationFormData();
  form.left = form.right = 0;
  Lib.display.addChild(form);
  Node.validator.validate();
  return {
    remove() {
      Lib.display.removeChild(form);
      form.destroy();
      Node.validator.validate();
    },
  };
}

interface Part {
  readonly tag: string;
  readonly text: string;
  readonly attributes: readonly (readonly [string, string])[];
  readonly styles: readonly (readonly [string, string])[];
  readonly parts: readonly Part[];
}

let drawn: Part | null = null;

/** The very same page elements, each made, styled and listened to as one does it for this page alone. */
export function formByHand(): Shown {
  if (!drawn) {
    const model = formWithToolkit();
    drawn = partOf(Lib.display.element.lastElementChild as HTMLElement);
    model.remove();
  }
  const form = make(drawn);
  document.body.append(form);
  return { remove: () => form.remove() };
}

function partOf(element: HTMLElement): Part {
  const declarations = element.style.cssText.split(/;\s*/).filter(Boolean);
  return {
    tag: element.tagName,
    text: element.childElementCount === 0 ? element.textContent : "",
    attributes: [...element.attributes]
      .filter(({ name }) => name !== "style")
      .map(({ name, value }) => [name, value]),
    styles: declarations.map((declaration) => {
      const colon = declaration.indexOf(":");
      return [declaration.slice(0, colon), declaration.slice(colon + 2)];
    }),
    parts: ([...element.children] as HTMLElement[]).map(partOf),
  };
}

function make({ tag, text, attributes, styles, parts }: Part): HTMLElement {
  const element = document.createElement(tag);
  for (const [name, value] of attributes) element.setAttribute(name, value);
  for (const [name, value] of styles) element.style.setProperty(name, value);
  if (text) element.textContent = text;
  if (element.matches("input, select"))
    for (const event of ["focus", "blur", "input"]) element.addEventListener(event, () => {});
  for (const part of parts) element.append(make(part));
  return element;
}

import { looks, text } from "toolkit/look";
import { PageButton } from "toolkit/PageButton";
import { Section } from "toolkit/Section";
import { theme } from "toolkit/theme";
import { FormButtonSubmit } from "store/view/input/FormButtonSubmit";
import { FormDataBase } from "store/view/input/FormDataBase";
import { FormErrorView } from "store/view/input/FormErrorView";
import { StorefrontForm } from "store/view/input/StorefrontForm";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import { Skin } from "zui/core/Skin";
import { Color } from "zui/display/Color";
import { escapeMarkup } from "zui/display/markup";
import { DataForm } from "zui/input/DataForm";
import { DataSelectInput } from "zui/input/DataSelectInput";
import { RangeInput } from "zui/input/RangeInput";
import { TextArea } from "zui/input/TextArea";
import { TextInput } from "zui/input/TextInput";
import { ThemeFormBuilder } from "zui/input/ThemeFormBuilder";
import { StringValidator } from "zui/validator/StringValidator";

const WIDEST = 400;
const genres = ["Comedy", "Crime", "Documentary", "Drama", "Family", "Science fiction"];
/** The browser's names for values that it may fill in. */
const known = { name: "name", email: "email", password: "new-password", repeated: "new-password" };
const countries = ["Australia", "Canada", "Ireland", "New Zealand", "United Kingdom"];

/** A form whose fields are as wide as there is room for. */
class PageForm extends DataForm {
  constructor() {
    super();
    this.left = this.right = 0;
    set(this.layout, { padding: 0, spacing: 12 });
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.width) return;
    for (const input of this.inputs())
      if ([TextInput, TextArea, DataSelectInput, RangeInput].some((type) => input instanceof type))
        input.width = Math.min(WIDEST, this.width);
  }
}

export function inputs(): Section {
  const form = new PageForm();
  const builder = new ThemeFormBuilder(theme).build(form);
  builder.group("One line").text("title", "Title of a film");
  builder.group("Password").password("secret", "Password");
  const skin = set(new Skin(), { properties: { inputText: { font: theme.textFont } } });
  const area = set(new TextArea(skin), { placeholder: "What was it about?", height: 120 });
  builder.group("Several lines").add(area);
  builder.group("One of many").select("genre", genres, "Choose a genre");
  builder.group("A number").range("volume", 0, 100).validationLabel("Volume");
  builder.group("On or off").checkbox("subtitles", "Subtitles").checkbox("next", "Play the next episode");
  builder.group("One of few");
  for (const quality of ["Low", "Medium", "High"]) builder.radio("quality", quality, quality);
  builder.group("Disabled").text("fixed", "Nothing to type here");
  form.getInputWithPath("fixed")!.enabled = false;
  form.data = { volume: 40, subtitles: true, quality: "Medium" };
  return new Section("Inputs", "Each kind that a form can ask with.", [form]);
}

class Film extends FormDataBase {
  title = "";
  country: string | null = null;

  protected override restoreDefaultValues(): void {
    this.title = "";
    this.country = null;
  }
}

/** A form on the ground of the store, as its pages show it. */
class StoreForm extends StorefrontForm {
  constructor() {
    super();
    this.left = this.right = 0;
    this.fill = new Color(0x23303a);
    set(this.layout, { padding: 20 });
    this.builder.group("Suggest a film");
    this.builder.text("title", "Title").required("Please enter a title").size(260);
    this.builder.select("country", countries, "Country").size(260).endGroup();
    const send = this.addComponent(new FormButtonSubmit("Send"));
    const errors = this.addComponent(new FormErrorView());
    send.actioned.add(() => {
      const sent = this.submit();
      errors.data = sent ? [{ isError: false, message: "Thank you!" }] : this.preSubmissionValidationErrors;
      if (sent) this.reset();
    });
  }
}

export function storeForm(): Section {
  const form = set(new StoreForm(), { data: new Film() });
  return new Section("The store's forms", "Hints in capitals, and a strip that says how it went.", [form]);
}

export function wholeForm(): Section {
  const form = new PageForm();
  const account = { name: "", email: "", password: "", repeated: "", country: null, news: false };
  const outcome = text("", looks.paragraph, { role: "status" });
  const builder = new ThemeFormBuilder(theme).build(form);
  builder.group("About you");
  builder.text("name", "Name", 40).required("Please enter your name");
  builder
    .text("email", "Email")
    .required("Please enter your email address")
    .validate(new StringValidator(/^\S+@\S+\.\S+$/, "This is no email address"));
  builder.select("country", countries, "Country").required("Please choose your country");
  builder.group("Password");
  builder
    .password("password", "Password")
    .required("Please choose a password")
    .validate(new StringValidator(/.{6}/, "A password has six characters or more"));
  builder.password("repeated", "Password once more").matches("password", "The passwords differ");
  builder.group().checkbox("news", "Tell me what is new").endGroup();
  for (const [path, autocomplete] of Object.entries(known))
    (form.getInputWithPath(path) as TextInput).autocomplete = autocomplete;
  form.data = account;
  const send = new PageButton(
    "Create account",
    () => {
      const errors = form.validateData().map(({ message }) => message);
      outcome.value = errors.join("\n") || `Welcome, <b>${escapeMarkup(account.name)}</b>.`;
    },
    "strong",
  );
  builder.add(send);
  return new Section("A form", "Checked field by field as they are left, and as a whole in the end.", [
    form,
    outcome,
  ]);
}

import { TouchDataButton } from "app/view/common/TouchDataButton";
import { CategoryAction } from "store/api/category/CategoryAction";
import { TAction } from "store/api/TAction";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import type { DataComponent } from "zui/core/DataComponent";
import { AssetDisplay } from "zui/display/AssetDisplay";
import type { Display } from "zui/display/Display";
import { Text } from "zui/display/Text";

/** Creates what stands in the place of a view's list. */
export type Notice = (view: DataComponent) => Display;

export const spinner: Notice = () =>
  set(new AssetDisplay("spinner-black.png", "spin"), {
    alpha: 0.3,
    role: "progressbar",
    ariaLabel: "Loading",
  });

export const nothing: Notice = () => set(style(new Text()), { value: "No Items Available.", role: "status" });

/** A tap on the words loads the list again. */
export const failure: Notice = (view) => {
  const button = new TouchDataButton();
  button.actioned.add(() => view.bubble(TAction.as(CategoryAction.Retry)));
  button.setAttribute("aria-live", "polite");
  const { label } = button;
  style(label).value = "Error loading data";
  label.bindValue("width", button, "width");
  label.bindValue("height", button, "height");
  return button;
};

const style = (text: Text) => Texts.primary2(Texts.h1(text));

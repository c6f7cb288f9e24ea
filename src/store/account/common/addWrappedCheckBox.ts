import { dp } from "app/style/Styles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { ButtonInputSkin } from "zui/input/ButtonInputSkin";
import type { FormBuilder } from "zui/input/FormBuilder";

/** Adds a box whose label may need a second line on a phone. */
export function addWrappedCheckBox(builder: FormBuilder, path: string, label: string): void {
  builder.checkbox(path, label);
  forBuild({
    phone: () => {
      const { skin } = builder.lastInput!;
      const text = Texts.multilined((skin as ButtonInputSkin).label);
      set(text, { width: dp(260) });
      builder.size(dp(300), dp(44));
    },
    tablet: () => undefined,
  })();
}

import { enumeration, type EnumOf } from "zcore/Enum";

export const SliderAction = enumeration({
  SliderNoAction: null,
  SliderSingleStepAdd: null,
  SliderSingleStepSub: null,
  SliderPageStepAdd: null,
  SliderPageStepSub: null,
  SliderToMinimum: null,
  SliderToMaximum: null,
  SliderMove: null,
});
export type SliderAction = EnumOf<typeof SliderAction>;

import type { FormBuilder } from "zui/input/FormBuilder";

/** Adds a group with one choice. */
export function addGender(
  builder: FormBuilder,
  path = "gender",
  label = "Your gender",
  message = "Please select your sex",
): void {
  builder.hgroup(label).requiredGroup();
  for (const gender of ["Male", "Female", "Neutral"])
    builder.radio(path, gender, gender).required(message).validationLabel("Gender");
}

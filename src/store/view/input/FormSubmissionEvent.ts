import { enumeration, type EnumOf } from "zcore/Enum";

/** Bubbles from a form that has been submitted. */
export const FormSubmissionEvent = enumeration({ SUBMISSION_SUCCEEDED: null, SUBMISSION_FAILED: null });
export type FormSubmissionEvent = EnumOf<typeof FormSubmissionEvent>;

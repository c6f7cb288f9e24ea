/** The ids of the alerts that ask who the user is, or what to do with the account. */
export const LOGIN = 9001;
export const LOGOUT = 9002;
export const SWITCH_PROFILE = 9003;
export const PROFILE_PIN = 9004;
export const FORGOT_PASSWORD = 9006;
export const ACCOUNT_PASSWORD = 9008;
export const SWAP_DEVICE = 9009;

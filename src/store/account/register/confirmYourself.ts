/** Asks a new customer to confirm the account by the letter's link. */
export const confirmYourself = {
  heading: "Registration Successful",
  text:
    "Thanks for registering with us.\n" +
    "You are just one step away from enjoying our unique online video experience.\n" +
    "Please check your email and click the confirmation link provided.",
};

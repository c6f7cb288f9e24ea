/*
 * Makes blank accounts and profiles with their default settings, each with arrays of its own; a
 * new account is unconfirmed and has one profile, which is its primary one.
 */
import type { Account, Profile } from "./Accounts";

export function newAccount(id: string, email: string, password: string): Account {
  const profile = newProfile(`${id}-1`, email);
  return {
    id,
    email,
    password,
    state: "unconfirmed",
    primaryProfileId: profile.Id,
    profiles: [profile],
    subscriptions: [],
    address: { AddressLine1: "", AddressLine2: "", City: "", Country: "AU", Postcode: "", State: "" },
    trackUsage: false,
    entitlements: [],
    devices: [],
    instruments: [{ Id: `${id}-wallet`, Description: "Wallet", Balance: 0 }],
    purchases: [],
  };
}

/**
 * `pin` and `Birthday` are absent rather than blank. A profile made without an e-mail gets an
 * empty one.
 */
export function newProfile(id: string, email = ""): Profile {
  return {
    Id: id,
    IsActive: true,
    FirstName: "",
    LastName: "",
    Email: email,
    Gender: "Neutral",
    FilterRatingRestrictions: [],
    GuardRatingRestrictions: [],
    EnableContentSharing: true,
    EnablePurchase: true,
    EnableAccountPaymentInstruments: true,
    SendMarketingMaterial: false,
    bookmarks: [],
    resumePoints: [],
    ratings: [],
    sessions: 0,
  };
}

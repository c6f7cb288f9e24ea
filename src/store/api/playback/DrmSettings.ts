export class Playready {
  licenseUri: string | null = null;
  customData: string | null = null;
}

export class Widevine {
  /** The host of the public licence service for tests. */
  static testHost = "licences.vantori.example";

  licenseProxyUrl: string | null = null;
  portal: string | null = null;
  signOnUrl = `https://${Widevine.testHost}/widevine/cypherpc/cgi-bin/SignOn.cgi`;
  logUrl = `https://${Widevine.testHost}/widevine/cypherpc/cgi-bin/LogEncEvent.cgi`;
}

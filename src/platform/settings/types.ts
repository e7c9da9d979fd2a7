/**
 * What a build, or on the web the served page, sets. A setting that is absent has the neutral default that its
 * reader names. Phones get them from app.config.js, the web page from server/page.ts.
 */
export interface Settings {
  /** "global" or "cn" */
  appRegion?: unknown;
  baseUrl?: string;
  apiUrl?: string;
  webUrl?: string;
  releaseChannel?: string;
  /** Any text marks a build for the app store. */
  storeBuild?: string;
  appVersion?: string;
  buildNumber?: string;
  /** Shared with the server; requests are signed with it. */
  signingKey?: string;
  analyticsKey?: string;
  analyticsHost?: string;
  remoteLogUrl?: string;
  /** Google sign-in is offered when both are set. */
  googleWebClientId?: string;
  googleIosClientId?: string;
  /** China edition: the app's id at WeChat, and the link that WeChat returns by. */
  wechatAppId?: string;
  wechatUniversalLink?: string;
  /** The domains of the made-up addresses of people who signed up without one, in lower case. The server's must be the same. */
  phoneSignUpEmailDomain?: string;
  wechatSignUpEmailDomain?: string;
  appleSignUpEmailDomain?: string;
  /** Where this edition's users write to. */
  supportEmail?: string;
  /** The other two ways to reach the makers: their WeChat ID, and the address of their page on Xiaohongshu. */
  contactWechatId?: string;
  contactXiaohongshuUrl?: string;
  /** China edition: where analytics events go, as https://{project}.{endpoint}/logstores/{logStore}/track */
  slsProject?: string;
  slsEndpoint?: string;
  slsLogStore?: string;
  /** The two editions' web sites; each has a page "/download". */
  globalSiteUrl?: string;
  cnSiteUrl?: string;
  /** China edition: who runs it, and where its legal pages lie (a host name). */
  cnCompanyName?: string;
  cnDomain?: string;
  cnPrivacyEmail?: string;
  cnAddress?: string;
  cnIcpNumber?: string;
  cnIcpUrl?: string;
  cnAppFilingNumber?: string;
  cnPoliceNumber?: string;
  cnPoliceCode?: string;
  cnPoliceUrl?: string;
}

/**
 * What a build, or on the web the served page, sets. A setting that is absent has the neutral default that its
 * reader names. Phones get them from app.config.js, the web page from server/webApp/page.ts.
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
  /** Where public sounds and pictures lie, such as https://media.example.com; by default the API's own origin. */
  publicMediaOrigin?: string;
  /** The course's own media server, and which of its two sets to use: "dev" or "prod". */
  r2PublicUrl?: string;
  courseV3AssetEnv?: string;
  /** What kind of deployment the build is for; only "production" uses the set "prod". */
  vercelEnv?: string;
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
  /** True picks photos in a picker of the app's own instead of the system's. */
  capUseCustomGallery?: boolean;
  /** Where this edition's users write to. */
  supportEmail?: string;
  /** The other two ways to reach the makers: their WeChat ID, and the address of their page on Xiaohongshu. */
  contactWechatId?: string;
  contactXiaohongshuUrl?: string;
  /** China edition: where analytics events go, as https://{project}.{endpoint}/logstores/{logStore}/track */
  slsProject?: string;
  slsEndpoint?: string;
  slsLogStore?: string;
  /** An XP event has a leaderboard of its own. Its beginning and end, such as 2027-04-13T00:00:00+07:00. */
  xpEventStart?: string;
  xpEventEnd?: string;
  /** The two editions' web sites; each has a page "/download". */
  globalSiteUrl?: string;
  cnSiteUrl?: string;
  /** The edition's servers that the developers' pages offer, such as https://api.example.com. */
  productionServerUrl?: string;
  stagingServerUrl?: string;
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

export interface WechatAuthorization {
  /** 0 for a success, -2 when the user turned back. */
  errCode: number;
  /** For one exchange at our server. */
  code?: string;
  /** As it was sent. */
  state?: string;
}

/** The makers' own kit around WeChat's. */
export interface WechatKit {
  /** False when WeChat refuses the app. */
  registerApp(appId: string, universalLink: string): Promise<boolean>;
  isWechatInstalled(): Promise<boolean>;
  /** Switches to WeChat. Fails with the code "WECHAT_AUTH_CANCELLED" when the request was given up. */
  sendAuthRequest(request: { scope: string; state: string }): Promise<WechatAuthorization>;
}

export interface WechatPlatform {
  /** Fails in builds without the kit. */
  loadWechat(): Promise<WechatKit>;
  /** Whether signing in by WeChat can be offered at all. */
  canOpenWechat(): Promise<boolean>;
}

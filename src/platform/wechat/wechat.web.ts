import type { WechatKit, WechatPlatform } from './types';

export type { WechatAuthorization, WechatKit } from './types';

declare global {
  /** Browsers have no WeChat. Tests put a scripted one here. */
  var __VELMARION_WECHAT__: WechatKit | undefined;
}

export const loadWechat: WechatPlatform['loadWechat'] = async () => {
  const kit = globalThis.__VELMARION_WECHAT__;
  if (!kit) throw new Error('Browsers have no WeChat');
  return kit;
};

export const canOpenWechat: WechatPlatform['canOpenWechat'] = async () =>
  globalThis.__VELMARION_WECHAT__ !== undefined;

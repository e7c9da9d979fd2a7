import { requireOptionalNativeModule } from 'expo';
import { Linking } from 'react-native';

import type { WechatKit, WechatPlatform } from './types';

export type { WechatAuthorization, WechatKit } from './types';

const findKit = () => requireOptionalNativeModule<WechatKit>('NativeWechat');

export const loadWechat: WechatPlatform['loadWechat'] = async () => {
  const kit = findKit();
  if (!kit) throw new Error('This build carries no WeChat kit');
  return kit;
};

export const canOpenWechat: WechatPlatform['canOpenWechat'] = async () =>
  findKit() !== null && Linking.canOpenURL('weixin://');

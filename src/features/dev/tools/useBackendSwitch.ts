import { useServerSwitch } from '@/auth/switchServer';
import { getDefaultBaseUrl } from '@/platform/serverAddress';
import { appAlert } from '@/ui/dialog/appAlert';

import { toServerAddress } from './serverChoice';

const CONSEQUENCES = 'You will be signed out and the app will reload.';

/** Asks first. No text, or an empty one, stands for the build's own server. */
export function useBackendSwitch() {
  const { switching, switchTo } = useServerSwitch();
  const askToSwitch = (text = '') => {
    if (switching) return;
    const isDefault = text.trim() === '';
    const address = isDefault ? null : toServerAddress(text);
    if (!isDefault && address === null) {
      appAlert('Invalid URL', 'Must start with http:// or https://');
      return;
    }
    const plan = address
      ? `Will switch to:\n${address}`
      : `Will reset to build-time default:\n${getDefaultBaseUrl()}`;
    appAlert('Switch backend?', `${plan}\n\n${CONSEQUENCES}`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Switch', style: 'destructive', onPress: () => void switchTo(address) },
    ]);
  };
  return { switching, askToSwitch };
}

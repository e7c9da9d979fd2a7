import { Share } from 'react-native';

import type { SharedText } from './types';

/** Opens the system's share sheet. */
export async function shareText({ text, title, anchor }: SharedText): Promise<void> {
  await (anchor === undefined
    ? Share.share({ message: text, title })
    : Share.share({ message: text, title }, { anchor }));
}

import { shareText } from '@/platform/shareText/shareText';

export function shareOrDownloadText(
  text: string,
  fileName: string,
  title: string,
  anchor?: number,
): Promise<void> {
  return shareText({ text, fileName, title, anchor });
}

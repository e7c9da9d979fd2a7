import { shareText } from './shareText';

export function shareOrDownloadText(
  text: string,
  fileName: string,
  title: string,
  anchor?: number,
): Promise<void> {
  return shareText({ text, fileName, title, anchor });
}

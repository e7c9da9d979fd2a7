import { isWebViewPage } from '../routing/webViewPages';
import type { MessageListItem } from './message';

const ownPage = ({ id }: MessageListItem) => `/messages/${id}`;

/** The page that shows the message beside the list. Null for one that leads elsewhere. */
export function messageDetailWebPath(item: MessageListItem): string | null {
  if (!item.detailUrl) return ownPage(item);
  return isWebViewPage(item.detailUrl) ? item.detailUrl : null;
}

export const messagePanePath = (item: MessageListItem) => messageDetailWebPath(item) ?? ownPage(item);

/** Where the message opens as a screen of its own. */
export const messageRoute = (item: MessageListItem) => item.detailUrl || `/webview${ownPage(item)}`;

/** Beside the list: the one that the route names, else the first that has a page. */
export function pickActiveMessage(
  items: MessageListItem[],
  routeId: string | undefined,
): MessageListItem | undefined {
  return (
    items.find(({ id }) => id === routeId) ??
    items.find((item) => messageDetailWebPath(item) !== null) ??
    items[0]
  );
}

import { Redirect, useLocalSearchParams } from 'expo-router';

import { firstParam, type RouteParams, toQuery } from '@/shell/routing/routeQuery';

/** Where the web site's chat leads. */
export function ConversationRedirect() {
  const { conversationId } = useLocalSearchParams() as RouteParams;
  const id = firstParam(conversationId) || undefined;
  return <Redirect href={`/tutor${toQuery({ conversationId: id })}`} />;
}

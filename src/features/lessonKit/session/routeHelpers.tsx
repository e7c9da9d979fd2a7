/** What surrounds the steps of a lesson. */
import { createContext, type ReactNode, use } from 'react';
import { ScrollView, type ScrollViewProps, type StyleProp, View, type ViewStyle } from 'react-native';

import { pushBackHandler } from '@/platform/backHandler/backHandler';

/** A handler that answers true has taken the press on "back". */
export function addHardwareBackPressListener(handler: () => boolean): { remove: () => void } {
  return { remove: pushBackHandler(handler) };
}

/** What the lesson's content needs above it, below its own header. */
export const learnRouteContentInsetTop = (_insetTop: number) => 0;

// What other hosts of the same screens have here, and this app hasn't.
export const useVerticalBarEdgeIOS = () => null;
export const DevSkipButton = (_props: { onSkip: () => void }) => null;
export const useSessionHeaderFrame = () => undefined;
export const SessionHeaderFrame = ({ children }: { children: ReactNode }) => children;

const EmbeddedScrollContext = createContext(false);

/** `value`: what stands inside is scrolled already. */
export function LearnFlowEmbeddedScrollProvider({
  value,
  children,
}: {
  value: boolean;
  children?: ReactNode;
}) {
  return <EmbeddedScrollContext value={value}>{children}</EmbeddedScrollContext>;
}

export const useLearnFlowEmbeddedScroll = () => use(EmbeddedScrollContext);

interface ScrollOrViewProps extends Pick<
  ScrollViewProps,
  'showsVerticalScrollIndicator' | 'keyboardShouldPersistTaps'
> {
  children?: ReactNode;
  scrollClassName?: string;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** Scrolls by itself, unless it stands in a lesson's step. */
export function LearnFlowScrollOrView({
  children,
  scrollClassName,
  contentContainerStyle,
  ...scroll
}: ScrollOrViewProps) {
  if (useLearnFlowEmbeddedScroll()) return <View style={contentContainerStyle}>{children}</View>;
  return (
    <ScrollView {...scroll} className={scrollClassName} contentContainerStyle={contentContainerStyle}>
      {children}
    </ScrollView>
  );
}

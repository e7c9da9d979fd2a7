import { Stack } from 'expo-router';
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';

import { nativeCloseButton } from '@/ui/header/nativeHeaderButtons';
import { useHeaderSlot } from '@/ui/header/headerSlots';
import { nativeOpaqueHeaderOptions, useColumnHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface LessonHeaderProps {
  title: ReactNode;
  right?: ReactNode;
  onClose: () => void;
  /** The learner may swipe back. */
  gestureEnabled: boolean;
}

/** The same function for good, which does what closing means by then: the header needn't change. */
function useLatestAction(action: () => void): () => void {
  const latest = useRef(action);
  useLayoutEffect(() => {
    latest.current = action;
  });
  const [stable] = useState(() => () => latest.current());
  return stable;
}

/** Draws nothing: it sets the header of the stack that the lesson stands in. */
export function LessonHeader({ title, right, onClose, gestureEnabled }: LessonHeaderProps) {
  const { surface } = useAppTheme();
  const columnOptions = useColumnHeaderOptions();
  const titleSlot = useHeaderSlot(title);
  const rightSlot = useHeaderSlot(right);
  const close = useLatestAction(onClose);
  return (
    <Stack.Screen
      options={{
        ...nativeOpaqueHeaderOptions(surface),
        ...columnOptions,
        ...nativeCloseButton(close),
        headerShown: true,
        headerTintColor: surface.icon,
        headerBackVisible: false,
        headerTitleAlign: 'center',
        headerTitle: () => titleSlot,
        headerRight: () => rightSlot,
        gestureEnabled,
      }}
    />
  );
}

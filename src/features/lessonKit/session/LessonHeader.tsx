import { Stack } from 'expo-router';
import type { ReactNode } from 'react';

import { useStableCallback } from '@/platform/useStableCallback';
import { useHeaderSlot } from '@/ui/header/headerSlots';
import { nativeCloseButton } from '@/ui/header/nativeHeaderButtons';
import { nativeOpaqueHeaderOptions, useColumnHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface LessonHeaderProps {
  title: ReactNode;
  right?: ReactNode;
  onClose: () => void;
  /** The learner may swipe back. */
  gestureEnabled: boolean;
}

/** Draws nothing: it sets the header of the stack that the lesson stands in. */
export function LessonHeader({ title, right, onClose, gestureEnabled }: LessonHeaderProps) {
  const { surface } = useAppTheme();
  const columnOptions = useColumnHeaderOptions();
  const titleSlot = useHeaderSlot(title);
  const rightSlot = useHeaderSlot(right);
  const close = useStableCallback(onClose);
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

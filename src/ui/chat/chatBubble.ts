import type { ViewStyle } from 'react-native';

import type { SurfaceTokens } from '../theme/useAppTheme';

/** The box of every bubble, the learner's and the tutor's. */
export const CHAT_BUBBLE_PADDING = {
  paddingHorizontal: 14,
  paddingVertical: 10,
  borderRadius: 16,
  borderWidth: 1,
} as const satisfies ViewStyle;

interface ChatBubbleColors {
  background: string;
  border: string;
  text: string;
}

export function chatBubbleColors(surface: SurfaceTokens): Record<'user' | 'assistant', ChatBubbleColors> {
  return {
    user: { background: surface.primary, border: surface.primary, text: surface.primaryForeground },
    assistant: { background: surface.cardBackground, border: surface.border, text: surface.text },
  };
}

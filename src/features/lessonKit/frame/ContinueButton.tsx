import { type ReactNode, use } from 'react';

import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { useWebEnterKey } from '../questionKit/webKeys';
import type { LevelColors } from './levelColors';
import { useWideQuestion } from './questionLayout';
import { CardFooterContext, SessionFooter } from './sessionFooter';

interface ContinueButtonProps {
  onPress: () => void;
  disabled?: boolean;
  children: ReactNode;
  levelTheme?: LevelColors;
  testID?: string;
  /** Stays where it is also on wide windows. */
  inline?: boolean;
}

/**
 * Ends a card: at the end of its sheet on phones, in the session's footer on wide windows. In a session Enter does the
 * same, as with questions.
 */
export function ContinueButton({
  onPress,
  disabled = false,
  children,
  levelTheme,
  testID = 'course-v3-continue',
  inline = false,
}: ContinueButtonProps) {
  const isWide = useWideQuestion();
  const hasSessionFooter = use(CardFooterContext);
  useWebEnterKey(onPress, hasSessionFooter && !inline && !disabled);
  const button = (
    <PrimaryButton
      tone="primary"
      levelTheme={levelTheme}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
    >
      {children}
    </PrimaryButton>
  );
  if (!hasSessionFooter || inline) return button;
  return isWide ? <SessionFooter>{button}</SessionFooter> : <ToastAnchorView>{button}</ToastAnchorView>;
}

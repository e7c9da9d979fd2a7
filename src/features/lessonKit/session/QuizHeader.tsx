import type { ComponentProps, ReactNode } from 'react';

import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';

interface QuizHeaderProps extends Pick<
  ComponentProps<typeof SubpageTopBar>,
  'title' | 'settings' | 'right' | 'rightItemsIOS'
> {
  /** Instead of going back. */
  onClose?: () => void;
  leading?: 'close' | 'back' | 'none';
  /** Drawn in place of the title. Learns whether it stands in the header, which it always does in this app. */
  progress?: (inHeader: boolean) => ReactNode;
}

/** Draws nothing: it sets the header of the stack that the session stands in. */
export function QuizHeader({ leading = 'close', onClose, progress, ...bar }: QuizHeaderProps) {
  return (
    <SubpageTopBar {...bar} mode="detail" leading={leading} onBack={onClose} titleNode={progress?.(true)} />
  );
}

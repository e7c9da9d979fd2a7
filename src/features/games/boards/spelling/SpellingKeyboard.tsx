import type { ComponentProps } from 'react';

import { ThaiKeyboard } from '@/features/exercises/keyboard/ThaiKeyboard';
import { useWebThaiPhysicalKeys } from '@/features/lessonKit/questionKit/webKeys';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { PAGE_SHEET_PADDING } from '@/ui/sheet/PageSheet';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import type { GameBoardProps } from '../../types';

type PhysicalKeys = Parameters<typeof useWebThaiPhysicalKeys>[1];

interface SpellingKeyboardProps {
  layout: GameBoardProps['layout'];
  /** Else its keys do nothing. */
  isOpen: boolean;
  onChar: (char: string) => void;
  onBackspace: () => void;
  /** Only on a computer's keyboard. */
  onArrow?: PhysicalKeys['onArrow'];
  enter?: { label: string; enabled: boolean; onPress: () => void };
  keyStates?: ComponentProps<typeof ThaiKeyboard>['keyStates'];
}

/** At the bottom of a board that asks for Thai letters. A computer's own keyboard types there too. */
export function SpellingKeyboard(props: SpellingKeyboardProps) {
  const { layout, isOpen, onChar, onBackspace, onArrow, enter, keyStates } = props;
  const { t } = useTranslation('games');
  const insets = useSafeAreaInsets();
  useWebThaiPhysicalKeys(isOpen, { onChar, onBackspace, onArrow, onEnter: enter?.onPress, hideSpace: true });

  const whenOpen = (press: () => void) => {
    if (isOpen) press();
  };
  return (
    <ToastAnchorView
      style={
        // Over the sheet's padding, to the edges of the screen.
        layout === 'stack' && {
          marginHorizontal: -PAGE_SHEET_PADDING,
          marginBottom: -(PAGE_SHEET_PADDING + insets.bottom),
        }
      }
    >
      <ThaiKeyboard
        onKey={(char) => whenOpen(() => onChar(char))}
        onBackspace={() => whenOpen(onBackspace)}
        onEnter={enter && (() => whenOpen(enter.onPress))}
        enterEnabled={enter?.enabled}
        enterTappableWhenDisabled
        labels={{
          keyboard: t('spelling.keyboard'),
          shift: t('spelling.shift'),
          backspace: t('spelling.backspace'),
          space: t('spelling.space'),
          enter: enter?.label,
          verdicts: {
            correct: t('native.wordle.state.correct'),
            present: t('native.wordle.state.present'),
            absent: t('native.wordle.state.absent'),
          },
        }}
        keyStates={keyStates}
        hideSpace
        inline={layout === 'split'}
      />
    </ToastAnchorView>
  );
}

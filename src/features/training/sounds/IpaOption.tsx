import type { ViewStyle } from 'react-native';

import { useCompactQuestion } from '@/features/lessonKit/frame/questionLayout';
import {
  QUESTION_OPTION_BORDER_WIDTH,
  QUESTION_OPTION_MIN_HEIGHT,
  QUESTION_OPTION_RADIUS,
  WIDE_OPTION_MIN_HEIGHT,
} from '@/features/lessonKit/questionKit/optionSizes';
import { useTranslation } from '@/locales/i18n';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { IpaText } from '@/ui/thai/IpaText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** "right" and "wrong" once the question is answered; the others step back then. */
export type IpaOptionState = 'open' | 'right' | 'wrong' | 'other';

interface OptionLook {
  frame: Pick<ViewStyle, 'borderColor' | 'backgroundColor' | 'opacity'>;
  text: string;
  icon?: VelmarionIconName;
}

function useOptionLook(state: IpaOptionState): OptionLook {
  const { surface } = useAppTheme();
  const { success, danger } = useStatusTonal();
  const plain = { borderColor: surface.border, backgroundColor: surface.cardBackground };
  if (state === 'open') return { frame: plain, text: surface.text };
  if (state === 'other') return { frame: { ...plain, opacity: 0.4 }, text: surface.mutedText };
  const { container, on } = state === 'right' ? success : danger;
  return {
    frame: { borderColor: container, backgroundColor: container },
    text: on,
    icon: state === 'right' ? 'check_circle' : 'cancel',
  };
}

interface IpaOptionProps {
  sound: string;
  state: IpaOptionState;
  onPress: () => void;
  testID: string;
}

export function IpaOption({ sound, state, onPress, testID }: IpaOptionProps) {
  const { t } = useTranslation('study');
  const isCompact = useCompactQuestion();
  const { frame, text, icon } = useOptionLook(state);
  return (
    <PointerRowPressable
      testID={testID}
      accessibilityRole="button"
      disabled={state !== 'open'}
      onPress={onPress}
      style={{
        ...frame,
        flexBasis: '48%',
        flexGrow: 1,
        minHeight: isCompact ? WIDE_OPTION_MIN_HEIGHT : QUESTION_OPTION_MIN_HEIGHT,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: QUESTION_OPTION_BORDER_WIDTH,
        borderRadius: QUESTION_OPTION_RADIUS,
      }}
    >
      <IpaText fontSize={24} color={text}>{`/${sound}/`}</IpaText>
      {icon && (
        <VelmarionIcon
          name={icon}
          size={20}
          color={text}
          accessibilityLabel={t(state === 'right' ? 'feedback.correctAnswer' : 'feedback.yourAnswer')}
          style={{ position: 'absolute', top: 10, right: 10 }}
        />
      )}
    </PointerRowPressable>
  );
}

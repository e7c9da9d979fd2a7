import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { TrainingMode } from '../session/types';
import type { TrainingChoices } from './types';

const LIMITS = ['5', '10', '15', '20'] as const;

/** What "continuous" means for one kind of training. */
export type ContinuousHintKey = `mode.continuousHint${'' | 'Initials' | 'Vowels' | 'Finals' | 'Syllable'}`;

export interface SetupChoicesProps extends TrainingChoices {
  hintKey: ContinuousHintKey;
  /** Above the other choices. */
  leadingSection?: ReactNode;
  showModePicker?: boolean;
  onModeChange: (mode: TrainingMode) => void;
  onLimitChange: (limit: number) => void;
}

export function SetupChoices({
  hintKey,
  leadingSection,
  showModePicker = true,
  trainingMode,
  questionLimit,
  onModeChange,
  onLimitChange,
}: SetupChoicesProps) {
  const { t } = useTranslation('training');
  const { surface } = useAppTheme();
  return (
    <SheetSection>
      {leadingSection}
      {showModePicker && (
        <SetupChoice title={t('mode.title')}>
          <M3SegmentedControl
            label={t('mode.title')}
            value={trainingMode}
            onChange={onModeChange}
            options={[
              { value: 'normal', label: t('mode.fixedShort'), testID: 'training-mode-normal' },
              { value: 'continuous', label: t('mode.continuousShort'), testID: 'training-mode-continuous' },
            ]}
          />
          {trainingMode === 'continuous' && (
            <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>{t(hintKey)}</Text>
          )}
        </SetupChoice>
      )}
      {trainingMode === 'normal' && (
        <SetupChoice title={t('mode.questionCount')}>
          <M3SegmentedControl
            label={t('mode.questionCount')}
            value={String(questionLimit)}
            onChange={(limit) => onLimitChange(Number(limit))}
            options={LIMITS.map((limit) => ({
              value: limit,
              label: limit,
              testID: `training-limit-${limit}`,
            }))}
          />
        </SetupChoice>
      )}
    </SheetSection>
  );
}

export function SetupChoice({ title, children }: { title: string; children: ReactNode }) {
  return (
    <SheetSection title={title}>
      <View style={{ gap: 12, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 16 }}>{children}</View>
    </SheetSection>
  );
}

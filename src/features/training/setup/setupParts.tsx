/** What the set-up pages of all widths are made of. */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { SubpageScroll } from '@/shell/chrome/subpageScroll';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { EmptyState } from '@/ui/states/PageFlowState';
import { PageTitle } from '@/ui/text/PageTitle';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { TrainingMode } from '../session/types';
import type { SetupChoicesProps } from './SetupChoices';
import { SetupProgress, type SetupProgressProps } from './SetupProgress';

export interface TrainingSetupProps extends SetupProgressProps, SetupChoicesProps {
  title: string;
  description?: string;
  /** What the learner knows, piece by piece. */
  grid?: ReactNode;
  /** Nothing is left to learn, so there is only something to repeat. */
  allMastered?: boolean;
  emptyTitle?: string;
  onRandomReview?: () => void;
  onStart: (mode: TrainingMode, limit: number) => void;
  starting?: boolean;
  startError?: string;
}

interface ScrolledProps extends TrainingSetupProps {
  scroll: SubpageScroll;
}

export function TopBar({ title, scroll, right }: ScrolledProps & { right?: ReactNode }) {
  return (
    <SubpageTopBar
      mode="list"
      title={title}
      titleVisible={scroll.titleVisible}
      scrolled={scroll.scrolled}
      right={right}
    />
  );
}

export function Head({
  title,
  description,
  scroll,
  margin,
  ...progress
}: ScrolledProps & { margin: number }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ paddingTop: 8, paddingHorizontal: margin }}>
      <View onLayout={scroll.onTitleLayout} style={{ gap: 8 }}>
        <PageTitle testID="training-setup-title">{title}</PageTitle>
        {!!description && (
          <Text style={{ fontSize: 15, lineHeight: 22, color: surface.mutedText }}>{description}</Text>
        )}
      </View>
      <SetupProgress {...progress} />
    </View>
  );
}

export const GridRow = ({ children }: { children: ReactNode }) => (
  <View style={{ padding: 16 }}>{children}</View>
);

export function AllMastered({ emptyTitle = '', onRandomReview }: TrainingSetupProps) {
  const { t } = useTranslation('training');
  return (
    <EmptyState
      testID="training-all-mastered"
      placement="sheet"
      icon="celebration"
      title={emptyTitle}
      description={t('congrats.noReview')}
      action={
        onRandomReview && (
          <SecondaryPressable onPress={() => onRandomReview()}>{t('common.randomReview')}</SecondaryPressable>
        )
      }
    />
  );
}

export function StartError({ startError }: TrainingSetupProps) {
  const { surface } = useAppTheme();
  if (!startError) return null;
  return (
    <Text
      accessibilityRole="alert"
      style={{ paddingHorizontal: 16, paddingVertical: 12, fontSize: 14, color: surface.dangerText }}
    >
      {startError}
    </Text>
  );
}

interface StartButtonProps extends TrainingSetupProps {
  fit?: boolean;
}

export function StartButton({ trainingMode, questionLimit, starting, onStart, fit }: StartButtonProps) {
  const { t } = useTranslation('training');
  return (
    <PrimaryButton
      tone="primary"
      icon="play_arrow"
      testID="training-start-button"
      loading={starting}
      fit={fit}
      onPress={() => onStart(trainingMode, questionLimit)}
    >
      {t(trainingMode === 'continuous' ? 'common.startContinuous' : 'common.startTraining')}
    </PrimaryButton>
  );
}

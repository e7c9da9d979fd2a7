import type { ReactNode } from 'react';

import { isSecondTap } from '@/ui/buttons/doubleTap';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

interface TrainingResultsProps {
  title: string;
  description?: string;
  /** Over the percentage. */
  heroTitle: string;
  /** In per cent. */
  accuracy: number;
  secondary: { value: number | string; unit?: string; label: string }[];
  /** At the end of the page's sheet. */
  details?: ReactNode;
  restartLabel: string;
  onRestart: () => void;
  restartIcon?: VelmarionIconName;
  /** Takes the place of the icon before the label. */
  restartTrailingIcon?: VelmarionIconName;
  backLabel: string;
  onBack: () => void;
  contentTop?: number;
  /** Above the page. */
  header?: ReactNode;
}

/** The end of a training session. */
export function TrainingResults(props: TrainingResultsProps) {
  const { title, description, heroTitle, accuracy, secondary, details, contentTop = 40, header } = props;
  const { restartLabel, restartIcon = 'refresh', restartTrailingIcon, onRestart, backLabel, onBack } = props;
  return (
    <StatusScaffold
      testID="training-results-screen"
      mark="tiko"
      title={title}
      description={description}
      contentTop={contentTop}
      header={header}
      hero={
        <NumberHero
          titleLevel={2}
          testID="training-results-hero"
          title={heroTitle}
          primary={{ value: accuracy, percent: true }}
          secondary={secondary}
        />
      }
      primaryAction={
        <PrimaryButton
          tone="primary"
          testID="training-results-retry-button"
          icon={restartTrailingIcon ? undefined : restartIcon}
          trailingIcon={restartTrailingIcon}
          onPress={() => onRestart()}
        >
          {restartLabel}
        </PrimaryButton>
      }
      secondaryActions={
        <SecondaryPressable
          size="lg"
          testID="training-results-back-button"
          // The last question's button stood here, and the result would be gone unseen.
          onPress={(event) => !isSecondTap(event) && onBack()}
        >
          {backLabel}
        </SecondaryPressable>
      }
      sheet={details}
    />
  );
}

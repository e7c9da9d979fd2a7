import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

interface LessonLockedViewProps {
  title: string;
  body: string;
  backLabel: string;
  onBack: () => void;
  headerTitle?: string;
  /** By default the header goes back as on every page. */
  headerOnBack?: () => void;
  testID: string;
}

/** The page of a unit or a lesson that isn't open yet. */
export function LessonLockedView({
  title,
  body,
  backLabel,
  onBack,
  headerTitle = '',
  headerOnBack,
  testID,
}: LessonLockedViewProps) {
  return (
    <StatusScaffold
      testID={testID}
      mark={{ icon: 'lock' }}
      title={title}
      description={body}
      contentTop={40}
      header={
        <SubpageTopBar mode="detail" title={headerTitle} onBack={headerOnBack} testID={`${testID}-header`} />
      }
      primaryAction={
        <SecondaryPressable size="lg" testID={`${testID}-back`} onPress={() => onBack()}>
          {backLabel}
        </SecondaryPressable>
      }
    />
  );
}

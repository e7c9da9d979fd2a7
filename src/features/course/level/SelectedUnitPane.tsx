import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { courseV3LevelVocabularyRoute } from '@/features/courseContent/courseRoutes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { EmptyState, ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { UnitDetailBody } from '../unit/UnitDetailBody';
import { courseV3UnitContinue, type CourseV3UnitDetail, useCourseV3UnitDetail } from '../unit/useUnitDetail';

interface SelectedUnitPaneProps {
  levelId: string;
  unitId: string;
  /** Draws the whole page around the unit. */
  renderFrame: (headerRight: ReactNode, detail: ReactNode) => ReactNode;
}

/** The chosen unit beside the level's list. */
export function SelectedUnitPane({ levelId, unitId, renderFrame }: SelectedUnitPaneProps) {
  const detail = useCourseV3UnitDetail(unitId);
  const scrollView = useRef<ScrollView>(null);
  useLayoutEffect(() => scrollView.current?.scrollTo({ y: 0, animated: false }), [unitId]);

  const data = detail.data?.unitId === unitId ? detail.data : null;
  return renderFrame(
    undefined,
    <ScrollView
      ref={scrollView}
      testID="course-v3-level-unit-detail"
      style={{ flex: 1 }}
      contentContainerStyle={{ flexGrow: 1, gap: 16, paddingTop: 8 }}
      showsVerticalScrollIndicator={false}
    >
      {data ? (
        <>
          <ContinueHere data={data} unitId={unitId} />
          <UnitDetailBody
            key={unitId}
            data={data}
            unitId={unitId}
            cardInset={0}
            neutralHeader
            vocabularyRoute={courseV3LevelVocabularyRoute(levelId, unitId)}
          />
        </>
      ) : (
        <MissingUnit key={unitId} {...detail} />
      )}
    </ScrollView>,
  );
}

function ContinueHere({ data, unitId }: { data: CourseV3UnitDetail; unitId: string }) {
  const { isDark } = useAppTheme();
  const texts = chromeV3(useContentLocale());
  const { currentSubLessonOrder: order, openSubLesson } = courseV3UnitContinue(data, unitId);
  if (order === undefined) return null;
  return (
    <View style={{ alignItems: 'flex-end' }}>
      <PrimaryButton
        tone="primary"
        fit
        levelTheme={getCourseV3LevelTheme(data.unit.unit.level, isDark)}
        testID="course-v3-unit-continue"
        onPress={() => openSubLesson(order)}
      >
        {texts.continueSubLesson(order)}
      </PrimaryButton>
    </View>
  );
}

interface MissingUnitProps {
  requiresPrevious: boolean;
  unitError: string | null;
  refetch: () => Promise<void>;
}

function MissingUnit({ requiresPrevious, unitError, refetch }: MissingUnitProps) {
  const { t } = useTranslation('common');
  const texts = chromeV3(useContentLocale());
  const [retrying, setRetrying] = useState(false);
  // The load itself keeps its last outcome, since it has shown another unit before.
  const retry = async () => {
    setRetrying(true);
    await refetch();
    setRetrying(false);
  };
  if (requiresPrevious) {
    return (
      <EmptyState
        testID="course-v3-unit-locked"
        icon="lock"
        title={texts.unitLockedTitle}
        description={texts.previousUnitRequiredBody}
      />
    );
  }
  if (!unitError || retrying) return <LoadingState />;
  return (
    <ErrorState
      testID="course-v3-unit-error"
      title={t('error')}
      description={unitError}
      onRetry={() => void retry()}
    />
  );
}

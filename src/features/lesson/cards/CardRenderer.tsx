import { type ComponentType, Suspense } from 'react';
import { View } from 'react-native';

import { contractViolation } from '@/features/courseContent/contract';
import { useCardColumnStyle } from '@/features/lessonKit/cards/cardColumn';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardSplitDeclaredContext } from '@/features/lessonKit/frame/questionLayout';
import { CardFooterContext } from '@/features/lessonKit/frame/sessionFooter';
import { useHoldScrollEnd } from '@/features/lessonKit/runtime/runtimeContext';
import { LoadingState } from '@/ui/states/PageFlowState';

import { COURSE_V3_CARD_REGISTRY } from './cardRegistry';
import { isSplitCard } from './cardSplit';

/** Draws the card of one step. */
export function CourseV3CardRenderer(props: CourseV3CardProps) {
  const { card } = props;
  const isSplit = isSplitCard(card);
  const columnStyle = useCardColumnStyle(isSplit);
  const Card = COURSE_V3_CARD_REGISTRY[card.kind] as ComponentType<CourseV3CardProps> | undefined;
  if (!Card) return contractViolation('mobile card.kind 未注册渲染组件', { cardKind: card.kind });
  return (
    <View testID="course-v3-card-column" style={columnStyle}>
      <CardFooterContext value={true}>
        <CardSplitDeclaredContext value={isSplit}>
          <Suspense fallback={<ArrivingCard />}>
            <Card {...props} />
          </Suspense>
        </CardSplitDeclaredContext>
      </CardFooterContext>
    </View>
  );
}

function ArrivingCard() {
  useHoldScrollEnd();
  return <LoadingState testID="course-v3-card-loading" />;
}

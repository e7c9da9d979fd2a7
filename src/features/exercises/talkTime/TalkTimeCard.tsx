import { useChat } from '@ai-sdk/react';
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { useStore } from 'zustand';

import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { deriveUnitIdV3 } from '@/features/lessonKit/cards/unitIndex';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { useAnswersBeside } from '@/features/lessonKit/frame/questionLayout';
import { useCourseV3Runtime, useCourseV3ScrollControl } from '@/features/lessonKit/runtime/runtimeContext';
import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { useRecorder } from '@/services/audio/useRecorder';

import { createTalkTime, TALK_TIME_PREWARM_DELAY_MS } from './createTalkTime';
import { lockReason, pickStreamingThai, resolveTalkTimeLocator } from './exchange';
import { FailurePanel, LockedPanel, TalkGoals } from './panels';
import { SuggestedReply } from './SuggestedReply';
import { TalkFooter } from './TalkFooter';
import { ArrivingLine, Transcript } from './Transcript';

/** Between two updates of a line that arrives. */
const UPDATE_INTERVAL_MS = 50;

/** A short conversation aloud: the server plays the other one, and says when a step of the scene is done. */
export function TalkTimeCard({ card, unit, locale, levelTheme, onComplete }: CourseV3CardProps<'talk_time'>) {
  const runtime = useCourseV3Runtime();
  const recorder = useRecorder();
  const [talk] = useState(() =>
    createTalkTime({
      place: { unitId: deriveUnitIdV3(unit), ...resolveTalkTimeLocator(unit, card), locale },
      stepCount: card.states.length,
      runtime,
      prewarmRecording: () => void recorder.prewarmRecording(),
    }),
  );
  const { transcript, coveredSteps, sessionEnded, suggestedReply, ...state } = useStore(talk.store);
  const { messages, status, error } = useChat({
    chat: talk.chat,
    experimental_throttle: UPDATE_INTERVAL_MS,
  });
  const isInFlight = status === 'submitted' || status === 'streaming';
  const arriving = isInFlight ? pickStreamingThai(messages) : null;
  const failure = isInFlight ? null : (error?.message ?? state.failure);
  const locked = failure === null ? null : lockReason(failure);

  useEffect(() => {
    talk.open();
    const timer = setTimeout(talk.prewarmUnlessSpoken, TALK_TIME_PREWARM_DELAY_MS);
    return () => {
      clearTimeout(timer);
      talk.close();
    };
  }, [talk]);
  // On a phone lying on its side, the line to say would be out of sight above the record button.
  const isBeside = useAnswersBeside();
  const scrollToEnd = useEffectEvent(useCourseV3ScrollControl());
  useEffect(
    () => afterTwoFrames(() => scrollToEnd()),
    [transcript, isInFlight, arriving, suggestedReply, isBeside],
  );

  const texts = chromeV3(locale);
  const steps = card.states.map(({ ask }) => i18nPick(ask, locale));
  const suggestion = !sessionEnded && !isInFlight && suggestedReply && (
    <SuggestedReply
      key={suggestedReply.thai}
      reply={suggestedReply}
      texts={texts}
      levelTheme={levelTheme}
      onSpoken={() => void recorder.prewarmRecording()}
    />
  );
  return (
    <CardShell
      kind="talk_time"
      locale={locale}
      heroTitle={i18nPick(card.goal, locale)}
      footer={
        <View style={isBeside && { flexDirection: 'row', alignItems: 'center', gap: 16 }}>
          {isBeside && <View style={{ flex: 1 }}>{suggestion}</View>}
          <View style={isBeside && { flex: 1 }}>
            <TalkFooter
              talk={talk}
              recorder={recorder}
              steps={steps}
              isFreeForm={card.freeForm}
              isInFlight={isInFlight}
              hasFailed={failure !== null}
              isLocked={locked !== null}
              locale={locale}
              levelTheme={levelTheme}
              onComplete={onComplete}
            />
          </View>
        </View>
      }
    >
      <TalkGoals
        // Folds up once the conversation has begun.
        key={String(transcript.length === 0)}
        isOpen={transcript.length === 0}
        scenario={i18nPick(card.scenario, locale)}
        steps={steps}
        coveredSteps={coveredSteps}
        texts={texts}
      />
      <View style={{ gap: 12 }}>
        <Transcript talk={talk} locale={locale} levelTheme={levelTheme} />
        {isInFlight && <ArrivingLine thai={arriving} />}
      </View>
      {!isBeside && suggestion}
      {locked !== null && <LockedPanel texts={texts}>{locked}</LockedPanel>}
      {failure !== null && locked === null && <FailurePanel texts={texts} onRetry={talk.retry} />}
    </CardShell>
  );
}

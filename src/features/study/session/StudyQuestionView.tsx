import type { ReactNode } from 'react';

import { QuestionHost } from '@/features/exercises/QuestionHost';
import {
  QuestionDisplayPolicyProvider,
  StudyShowIpaProvider,
} from '@/features/lessonKit/questions/displayPolicy';
import { CourseV3RuntimeProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { useUiStore } from '@/stores/uiStore';

import { LearnWordStep } from '../learn/LearnWordStep';
import { defaultFocusDisplayFor, useFocusDisplaySession } from '../settings/focusDisplay';
import { QuestionStep } from './QuestionStep';
import type { StudySession } from './sessionState';
import { StudyProgressHeader } from './StudyProgressHeader';
import { buildAudioRoutes } from './studyUnit';
import { useStudyActions } from './useStudyActions';

interface StudyQuestionViewProps {
  session: StudySession;
  title: string;
  onClose: () => void;
}

/** The question or word that the session has come to. */
function currentStep({ questions, currentIndex, learnFlow }: StudySession) {
  const current = learnFlow?.current;
  const question = current ? questions.find(({ id }) => id === current.itemId) : questions[currentIndex];
  return { question, isStudy: current?.kind === 'study' };
}

/** Changes with each question that comes up, also when the same one comes back. */
function questionKeyOf({ kind, learnStep, drillQueue, retryRound, currentIndex }: StudySession): string {
  if (kind === 'learn') return `learn-${learnStep}`;
  return `${drillQueue ? 'drill' : retryRound}-${currentIndex}`;
}

/** The running part of a session. */
export function StudyQuestionView({ session, title, onClose }: StudyQuestionViewProps) {
  const isThaiKeyboardDocked = useUiStore((state) => state.thaiKeyboardDocked);
  const actions = useStudyActions(buildAudioRoutes(session.payload ?? {}));
  const questionKey = questionKeyOf(session);
  const { question, isStudy } = currentStep(session);
  if (!question) return null;

  const step = { session, question };
  return (
    <CourseV3RuntimeProvider actions={actions}>
      <StudyProgressHeader session={session} title={title} onClose={onClose} />
      <QuestionHost
        questionKey={questionKey}
        insetTop={4}
        paused={isThaiKeyboardDocked}
        telemetry={{ host: 'study', questionType: question.type }}
        testID="study-question-view"
      >
        {isStudy ? (
          <LearnWordStep key={questionKey} {...step} />
        ) : (
          <DisplaySettings questionType={session.route.questionType}>
            <QuestionStep key={questionKey} {...step} />
          </DisplaySettings>
        )}
      </QuestionHost>
    </CourseV3RuntimeProvider>
  );
}

/** What a question shows of its word: practice has settings of its own, and forgets them. */
function DisplaySettings({ questionType, children }: { questionType?: string; children: ReactNode }) {
  const policy = useFocusDisplaySession((state) => state.policy);
  const showIpa = useUiStore((state) => state.focusShowIpa);
  if (!questionType) return <StudyShowIpaProvider value={showIpa}>{children}</StudyShowIpaProvider>;
  return (
    <QuestionDisplayPolicyProvider policy={policy ?? defaultFocusDisplayFor(questionType)}>
      {children}
    </QuestionDisplayPolicyProvider>
  );
}

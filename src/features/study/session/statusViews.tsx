/** Pages before and between the questions. */
import { WordbookSwitcher } from '@/features/wordLists/currentList/WordbookSwitcher';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

import { leaveSession, restartSession } from './sessionRoutes';
import type { StudySession } from './sessionState';

/** Between the header and what a status page shows. */
export const STATUS_TOP = 24;

interface ViewProps {
  session: StudySession;
}

export function EntryView({ session, title }: ViewProps & { title: string }) {
  const { t } = useTranslation('study');
  const { kind, payload, handleStart } = session;
  const count = payload?.questions.length ?? 0;
  const newWords = payload?.session?.newWordsCount ?? 0;
  const reviewWords = payload?.session?.reviewWordsCount ?? 0;
  const parts = [kind === 'learn' ? t('learn.wordCount', { count }) : t('loading.totalQuestions', { count })];
  if (kind !== 'learn' && newWords > 0) parts.push(t('loading.newWords', { count: newWords }));
  if (kind !== 'learn' && reviewWords > 0) parts.push(t('loading.reviewWords', { count: reviewWords }));
  return (
    <StatusScaffold
      testID="study-entry"
      mark={{ icon: 'school' }}
      title={title}
      description={`${parts.join(' · ')}\n${t('loading.autoPlayHint')}`}
      contentTop={STATUS_TOP}
      primaryAction={
        <PrimaryButton tone="primary" icon="play_arrow" testID="study-start" onPress={handleStart}>
          {t('loading.startStudy')}
        </PrimaryButton>
      }
    />
  );
}

interface SwitchListButtonProps extends ViewProps {
  mode: 'learn' | 'review';
  label: string;
}

/** Another list of words, and a new set from it. */
export function SwitchListButton({ session, mode, label }: SwitchListButtonProps) {
  return (
    <WordbookSwitcher
      trigger={({ open }) => (
        <PrimaryButton tone="primary" testID="study-switch-word-list" onPress={open}>
          {label}
        </PrimaryButton>
      )}
      onSwitched={() => restartSession(session.route, mode)}
    />
  );
}

export function BackHomeButton() {
  const { t } = useTranslation('study');
  return (
    <PrimaryButton tone="primary" testID="study-back-home" onPress={leaveSession}>
      {t('session.backToHome')}
    </PrimaryButton>
  );
}

export function BlockedView({ session, message }: ViewProps & { message: string }) {
  const { t } = useTranslation('study');
  return (
    <StatusScaffold
      testID="study-blocked"
      role="alert"
      mark={{ icon: 'lock' }}
      title={message}
      contentTop={STATUS_TOP}
      primaryAction={
        session.route.wordListId ? (
          <BackHomeButton />
        ) : (
          <SwitchListButton session={session} mode="learn" label={t('wordbook.switchAnother')} />
        )
      }
    />
  );
}

function LoadFailure({ testID, onRetry }: { testID: string; onRetry: () => void }) {
  const { t } = useTranslation(['study', 'common']);
  return (
    <StatusScaffold
      testID={testID}
      role="alert"
      mark={{ icon: 'cloud_off' }}
      title={t('study:errors.loadFailed')}
      contentTop={STATUS_TOP}
      primaryAction={
        <PrimaryButton tone="primary" icon="replay" testID={`${testID}-retry`} onPress={onRetry}>
          {t('common:retry')}
        </PrimaryButton>
      }
    />
  );
}

export function UnusableView({ session }: ViewProps) {
  return (
    <LoadFailure testID="study-load-failed" onRetry={() => restartSession(session.route, 'learn', true)} />
  );
}

export function DrillErrorView({ session }: ViewProps) {
  const { currentIndex, continueDrill } = session;
  return <LoadFailure testID="study-batch-failed" onRetry={() => void continueDrill(currentIndex, true)} />;
}

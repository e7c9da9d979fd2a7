/** What to do when there is nothing to ask. */
import { useRouter } from 'expo-router';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

import { restartSession } from './sessionRoutes';
import type { StudySession } from './sessionState';
import { BackHomeButton, STATUS_TOP, SwitchListButton } from './statusViews';

interface ViewProps {
  session: StudySession;
}

export function EmptyView({ session }: ViewProps) {
  const { t } = useTranslation('study');
  const { kind, route, payload } = session;
  const { learnEmptyReason, reviewEmptyReason } = payload?.meta ?? {};
  if (kind === 'learn' && learnEmptyReason)
    return <NothingToLearn session={session} reason={learnEmptyReason} />;
  if (route.mode === 'review' && reviewEmptyReason === 'question_type_unavailable') {
    return <TypeUnavailable message={payload?.message ?? ''} />;
  }
  if (route.mode === 'review') {
    return reviewEmptyReason === 'current_list_no_learned' ? (
      <NothingLearned session={session} />
    ) : (
      <NothingDue session={session} />
    );
  }
  return (
    <StatusScaffold
      testID="study-empty"
      mark={{ icon: 'inbox' }}
      title={payload?.message || t('errors.noVocabulary')}
      contentTop={STATUS_TOP}
      primaryAction={<BackHomeButton />}
    />
  );
}

function NothingToLearn({ session, reason }: ViewProps & { reason: string }) {
  const { t } = useTranslation('study');
  const router = useRouter();
  const page = { testID: 'study-learn-empty', mark: { icon: 'school' }, contentTop: STATUS_TOP } as const;
  const title = t('learn.empty.title');
  switch (reason) {
    case 'no_subscription':
      return (
        <StatusScaffold
          {...page}
          title={title}
          description={t('landing.learn.noSubscription')}
          primaryAction={
            <PrimaryButton
              tone="primary"
              testID="study-browse-word-lists"
              onPress={() => router.push('/word-lists')}
            >
              {t('landing.browseWordLists')}
            </PrimaryButton>
          }
        />
      );
    case 'scope_uwe_only':
      return (
        <StatusScaffold
          {...page}
          title={title}
          description={t('landing.learn.scopeUweOnly')}
          primaryAction={
            <PrimaryButton
              tone="primary"
              testID="study-go-settings"
              onPress={() => router.push('/settings/learning')}
            >
              {t('landing.learn.goSettings')}
            </PrimaryButton>
          }
        />
      );
    case 'books_exhausted':
      return (
        <StatusScaffold
          {...page}
          title={title}
          description={t('landing.learn.booksExhausted')}
          primaryAction={
            session.route.wordListId ? undefined : (
              <SwitchListButton session={session} mode="learn" label={t('wordbook.switchAnother')} />
            )
          }
        />
      );
    default:
      return <StatusScaffold {...page} title={title} />;
  }
}

function TypeUnavailable({ message }: { message: string }) {
  const { t } = useTranslation('dashboard');
  const router = useRouter();
  return (
    <StatusScaffold
      testID="study-type-unavailable"
      mark={{ icon: 'track_changes' }}
      title={message}
      contentTop={STATUS_TOP}
      primaryAction={
        <PrimaryButton
          tone="primary"
          testID="study-all-question-types"
          onPress={() => router.dismissTo('/study/focus-practice')}
        >
          {t('focusPractice.viewAll')}
        </PrimaryButton>
      }
    />
  );
}

function NothingLearned({ session }: ViewProps) {
  const { t } = useTranslation('study');
  return (
    <StatusScaffold
      testID="study-nothing-learned"
      mark={{ icon: 'book' }}
      title={t('wordbook.noLearnedInCurrent')}
      description={t('wordbook.noLearnedInCurrentHint')}
      contentTop={STATUS_TOP}
      primaryAction={
        <SwitchListButton session={session} mode="review" label={t('wordbook.switchWordbook')} />
      }
    />
  );
}

function NothingDue({ session }: ViewProps) {
  const { t } = useTranslation('study');
  return (
    <StatusScaffold
      testID="study-nothing-due"
      mark={{ icon: 'calendar_today' }}
      title={t('review.emptyTitle')}
      contentTop={STATUS_TOP}
      primaryAction={
        <PrimaryButton
          tone="primary"
          testID="study-go-learn"
          onPress={() => restartSession(session.route, 'learn')}
        >
          {t('review.goLearn')}
        </PrimaryButton>
      }
    />
  );
}

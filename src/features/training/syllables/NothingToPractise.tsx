import { router } from 'expo-router';
import type { ReactNode } from 'react';

import { WordbookSwitcher } from '@/features/wordLists/currentList/WordbookSwitcher';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { EmptyState } from '@/ui/states/PageFlowState';

import type { PracticeEmpty } from './loadQuestions';

interface NothingToPractiseProps {
  empty: PracticeEmpty;
  /** The learner studies from another list now. */
  onSwitched: () => void;
  back: ReactNode;
}

/** Why no word can be practised, and what helps. */
export function NothingToPractise({ empty, onSwitched, back }: NothingToPractiseProps) {
  const texts = useTexts(empty);
  return (
    <EmptyState
      testID="syllable-learned-empty"
      icon="school"
      {...texts}
      action={
        <>
          <WayOut reason={empty.emptyReason} onSwitched={onSwitched} />
          {back}
        </>
      }
    />
  );
}

function useTexts({ emptyReason, minRequired, playableCount }: PracticeEmpty) {
  const { t } = useTranslation(['games', 'study']);
  switch (emptyReason) {
    case 'no_learned_words':
      return { title: t('learnedEmpty.noLearnedWords') };
    case 'out_of_scope_words':
      return { title: t('learnedEmpty.outOfScopeWords') };
    case 'current_list_no_learned':
      return {
        title: t('study:wordbook.noLearnedInCurrent'),
        description: t('study:wordbook.noLearnedInCurrentHint'),
      };
    case 'pool_exhausted':
      return { title: t('learnedEmpty.poolExhausted') };
    case 'scope_uwe_only':
      return { title: t('learnedEmpty.scopeUweOnly') };
    default:
      return {
        title: t('learnedEmpty.notEnoughLearnedWordsPractice', { count: minRequired - playableCount }),
      };
  }
}

interface WayOutProps {
  reason: PracticeEmpty['emptyReason'];
  onSwitched: () => void;
}

function WayOut({ reason, onSwitched }: WayOutProps) {
  const { t } = useTranslation(['games', 'study']);
  const button = (name: string, label: string, onPress: () => void) => (
    <PrimaryButton tone="primary" testID={`syllable-learned-empty-${name}`} onPress={onPress}>
      {label}
    </PrimaryButton>
  );
  switch (reason) {
    case 'out_of_scope_words':
      return button('browse-word-lists', t('learnedEmpty.browseWordLists'), () =>
        router.push('/word-lists/public'),
      );
    case 'current_list_no_learned':
      return (
        <WordbookSwitcher
          trigger={({ open }) => button('switch-wordbook', t('study:wordbook.switchWordbook'), open)}
          onSwitched={onSwitched}
        />
      );
    case 'scope_uwe_only':
      return button('go-settings', t('learnedEmpty.goSettings'), () => router.push('/settings/learning'));
    default:
      return button('go-learn', t('learnedEmpty.goLearn'), () => router.replace('/study/session?mode=learn'));
  }
}

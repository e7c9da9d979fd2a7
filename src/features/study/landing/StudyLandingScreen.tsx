import { useLocalSearchParams, useRouter } from 'expo-router';
import { View } from 'react-native';

import { CurrentWordbookRow } from '@/features/wordLists/currentList/CurrentWordbookRow';
import { useTranslation } from '@/locales/i18n';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';

import { TodayModeBlock } from './TodayModeBlock';
import { useStudyFigures } from './useStudyFigures';

const UNKNOWN = '—';

/** Where a learner sees what is due and starts to study, from all that they learn or from one list. */
export function StudyLandingScreen() {
  const { t } = useTranslation('study');
  const router = useRouter();
  const [wordListId] = [useLocalSearchParams<{ wordListId?: string | string[] }>().wordListId].flat();
  const { due, listName, learnedToday, onListSwitched } = useStudyFigures(wordListId);
  const start = (mode: 'review' | 'learn') =>
    router.push({
      pathname: '/study/session',
      params: { mode, ...(wordListId && { wordListId }) },
    });
  return (
    <SettingsScreenShell title={t('landing.title')} testID="study-landing">
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <ReviewTile due={due} onStart={() => start('review')} />
        <LearnTile learnedToday={learnedToday} listName={listName} onStart={() => start('learn')} />
      </View>
      {!wordListId && <CurrentWordbookRow onSwitched={onListSwitched} />}
      <SettingsRow
        icon="library_books"
        testID="study-landing-word-lists"
        title={t('landing.browseWordLists')}
        trailing="chevron"
        onPress={() => router.push('/word-lists')}
      />
    </SettingsScreenShell>
  );
}

function ReviewTile({ due, onStart }: { due: number | null; onStart: () => void }) {
  const { t } = useTranslation(['study', 'dashboard']);
  function texts(): { caption?: string; state: string } {
    // Empty, but a line high: the numbers of both tiles stay level while they load.
    if (due === null) return { caption: '\u00a0', state: t('dashboard:today.valueUnavailable') };
    if (due === 0) return { caption: t('landing.review.none'), state: t('landing.review.none') };
    const caption = t('dashboard:today.review.dueCaption', { count: due });
    return { caption, state: `${due} ${caption}` };
  }
  const { caption, state } = texts();
  return (
    <TodayModeBlock
      tonal="review"
      testID="study-landing-review"
      label={t('landing.review.title')}
      value={due ?? UNKNOWN}
      caption={caption}
      summaryLabel={`${t('landing.review.title')} ${state}`}
      footer={
        <PrimaryButton variant="tonal" testID="study-start-review" onPress={onStart}>
          {t('landing.review.cta')}
        </PrimaryButton>
      }
    />
  );
}

interface LearnTileProps {
  learnedToday: number | null;
  listName: string | null;
  onStart: () => void;
}

function LearnTile({ learnedToday, listName, onStart }: LearnTileProps) {
  const { t } = useTranslation(['study', 'dashboard']);
  const state =
    learnedToday === null
      ? t('dashboard:today.valueUnavailable')
      : t('landing.learn.progress', { learned: learnedToday, count: learnedToday });
  return (
    <TodayModeBlock
      tonal="learn"
      testID="study-landing-learn"
      label={t('landing.learn.title')}
      value={learnedToday ?? UNKNOWN}
      caption={t('dashboard:progress.newWordsLabel')}
      summaryLabel={`${t('landing.learn.title')} ${state}`}
      footer={
        <>
          {listName !== null && (
            <LearnNotes>{t('landing.learn.fromWordList', { name: listName })}</LearnNotes>
          )}
          <PrimaryButton tone="primary" shape="pill" testID="study-start-learn" onPress={onStart}>
            {t('landing.learn.cta')}
          </PrimaryButton>
        </>
      }
    />
  );
}

export function LearnNotes({ children }: { children: string }) {
  const { on } = useTonal();
  return (
    <Text
      testID="study-landing-list"
      numberOfLines={2}
      style={{ fontSize: 12, lineHeight: 17, color: hexToRgba(on, ON_ALPHA.secondary) }}
    >
      {children}
    </Text>
  );
}

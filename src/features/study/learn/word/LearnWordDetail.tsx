import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { DictionaryPopupCard } from '@/features/dictionary/entry/DictionaryPopupCard';
import { isValidThaiSyllableSegment } from '@/features/dictionary/entryRules';
import { AddToWordListSheet } from '@/features/dictionary/saving/AddToWordListSheet';
import { SectionLabel, SheetDivider } from '@/features/lessonKit/blocks/sheetBlocks';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useUiStore } from '@/stores/uiStore';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LearnWordEntry } from '../../session/types';
import { UserPronunciationsSheet } from '../pronunciations/UserPronunciationsSheet';
import type { LearnWordController } from '../types';
import { Example, examplesOf } from './Examples';
import { LearnChip } from './LearnChip';
import { LearnWordHead } from './LearnWordHead';
import { Synonyms, WordParts } from './RelatedWords';
import { SenseList, SensesRevealButton } from './Senses';
import { SessionWordsSheet } from './SessionWordsSheet';
import { ShadowingSheet } from './ShadowingSheet';
import { type KeyedPlayback, useKeyedPlayback } from './useKeyedPlayback';
import { useSaveWord } from './useSaveWord';

const AUTO_PLAY_DELAY_MS = 300;
/** Of the scrolling step around the card. */
const STEP_PADDING = { side: 16, bottom: 32 };

interface LearnWordDetailProps {
  entry: LearnWordEntry;
  /** The meaning that is taught. */
  senseKey?: string | null;
  controller: LearnWordController;
  /** The learner guesses the meanings first. */
  maskSenses?: boolean;
}

/** All about one word, before it is asked. Another word of the set can take its place for a while. */
export function LearnWordDetail(props: LearnWordDetailProps) {
  const { controller, maskSenses = false } = props;
  const { revisitEntry, stopBrainwash } = controller;
  const { entry, senseKey } = revisitEntry ?? props;
  const [isRevealed, setRevealed] = useState(false);
  const [isRevisitRevealed, setRevisitRevealed] = useState(false);
  const [lookedUp, setLookedUp] = useState<string | null>(null);
  const [showsLearners, setShowsLearners] = useState(false);
  /** Recordings by word, newer than the number that came with the set. */
  const [counted, setCounted] = useState<Record<string, number>>({});
  const playback = useKeyedPlayback(stopBrainwash);
  const saving = useSaveWord(entry, controller);
  useAutoPlay(controller, () => {
    // Who has pressed a button already hears what they asked for.
    if (playback.activeKey === null) playback.playWord(entry);
  });

  const isMasked = revisitEntry ? !revisitEntry.studied && !isRevisitRevealed : maskSenses && !isRevealed;
  const lookUp = (thai: string) => {
    stopBrainwash();
    setLookedUp(thai);
  };
  const { globalWordId, senses } = entry;
  return (
    <View testID="study-word-detail" style={{ flexGrow: 1, gap: 12 }}>
      {revisitEntry && <RevisitBanner />}
      <LearnWordHead entry={entry} isSaving={saving.isSaving} onSave={saving.save} />
      <WordSheet>
        <AudioBar
          entry={entry}
          recordingCount={counted[globalWordId ?? ''] ?? entry.pronunciationCount}
          playback={playback}
          onShowLearners={() => {
            stopBrainwash();
            setShowsLearners(true);
          }}
        />
        {isMasked ? (
          <SensesRevealButton
            count={senses.length}
            onPress={() => (revisitEntry ? setRevisitRevealed(true) : setRevealed(true))}
          />
        ) : (
          <SenseList senses={senses} senseKey={senseKey} />
        )}
        <MoreAboutWord entry={entry} senseKey={senseKey} playback={playback} onLookUp={lookUp} />
      </WordSheet>
      <DictionaryPopupCard
        word={lookedUp ?? ''}
        visible={lookedUp !== null}
        onClose={() => setLookedUp(null)}
      />
      {saving.pickerWordId && (
        <AddToWordListSheet
          visible
          globalWordId={saving.pickerWordId}
          onClose={saving.closePicker}
          onSavedChange={(isSaved) => controller.setSaved(saving.pickerWordId!, isSaved)}
        />
      )}
      {globalWordId && (
        <UserPronunciationsSheet
          // Another word has other recordings.
          key={globalWordId}
          visible={showsLearners}
          onClose={() => setShowsLearners(false)}
          globalWordId={globalWordId}
          onBeforePlay={stopBrainwash}
          onCounted={(total) => setCounted((known) => ({ ...known, [globalWordId]: total }))}
        />
      )}
      <ShadowingSheet controller={controller} />
      <SessionWordsSheet
        controller={controller}
        onRevisit={(word) => {
          controller.setSheet(null);
          setRevisitRevealed(false);
          controller.setRevisitEntry(word);
        }}
      />
    </View>
  );
}

/** Says the word when its page opens, if the learner wants that. */
function useAutoPlay({ revisitEntry, autoPlayTimerRef }: LearnWordController, playWord: () => void) {
  const playLatest = useEffectEvent(playWord);
  const start = useEffectEvent(() => {
    if (revisitEntry || !useUiStore.getState().autoPlay) return;
    autoPlayTimerRef.current = setTimeout(() => {
      autoPlayTimerRef.current = null;
      playLatest();
    }, AUTO_PLAY_DELAY_MS);
  });
  useEffect(() => {
    start();
    return () => {
      if (autoPlayTimerRef.current) clearTimeout(autoPlayTimerRef.current);
    };
  }, [autoPlayTimerRef]);
}

function RevisitBanner() {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  return (
    <View
      testID="study-revisit-banner"
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        columnGap: 8,
        paddingVertical: 10,
        paddingHorizontal: 16,
        borderRadius: 16,
        backgroundColor: surface.muted,
      }}
    >
      <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>{t('learn.revisiting')}</Text>
      <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('learn.revisitHint')}</Text>
    </View>
  );
}

/** On phones it reaches the screen's sides and its bottom. */
function WordSheet({ children }: { children: ReactNode }) {
  const isCompact = useWindowSize().tier === 'compact';
  const { bottom } = useSafeAreaInsets();
  const { side, bottom: below } = STEP_PADDING;
  return (
    <PageSheet
      style={
        isCompact && {
          flexGrow: 1,
          marginHorizontal: -side,
          marginBottom: -below,
          paddingBottom: Math.max(bottom, 24),
        }
      }
    >
      <View style={{ gap: 16, paddingHorizontal: 12, paddingVertical: 12 }}>{children}</View>
    </PageSheet>
  );
}

interface AudioBarProps {
  entry: LearnWordEntry;
  recordingCount: number;
  playback: KeyedPlayback;
  onShowLearners: () => void;
}

function AudioBar({ entry, recordingCount, playback, onShowLearners }: AudioBarProps) {
  const { t } = useTranslation('study');
  const { activeKey, playWord, playSlowly } = playback;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      <LearnChip
        testID="study-play-word"
        icon={activeKey === 'word' ? 'stop' : 'volume_up'}
        active={activeKey === 'word'}
        onPress={() => playWord(entry)}
      >
        {t('learn.pronounce')}
      </LearnChip>
      <LearnChip
        testID="study-play-slow"
        icon={activeKey === 'slow' ? 'stop' : 'slow_motion_video'}
        active={activeKey === 'slow'}
        onPress={() => playSlowly(entry)}
      >
        {t('learn.slow')}
      </LearnChip>
      {entry.globalWordId && (
        <LearnChip testID="study-learners" icon="people" onPress={onShowLearners}>
          {`${t('learn.users')} ${recordingCount}`}
        </LearnChip>
      )}
    </View>
  );
}

interface MoreAboutWordProps {
  entry: LearnWordEntry;
  senseKey?: string | null;
  playback: KeyedPlayback;
  onLookUp: (thai: string) => void;
}

function MoreAboutWord({ entry, senseKey, playback, onLookUp }: MoreAboutWordProps) {
  const { t } = useTranslation('study');
  const { thai, senses, wordParts, metadata } = entry;
  const examples = examplesOf(entry, senseKey);
  const parts = wordParts.filter((part) => isValidThaiSyllableSegment(part.thai));
  const synonyms = metadata?.synonyms ?? [];
  return (
    <>
      {examples.length > 0 && (
        <Section label={t('learn.examples')}>
          {examples.map((shown) => (
            <Example
              key={shown.index}
              shown={shown}
              word={thai}
              hasSeveralSenses={senses.length > 1}
              playback={playback}
              onLookUp={onLookUp}
            />
          ))}
        </Section>
      )}
      {parts.length > 1 && (
        <Section label={t('learn.parts')}>
          <WordParts parts={parts} onLookUp={onLookUp} />
        </Section>
      )}
      {synonyms.length > 0 && (
        <Section label={t('learn.synonyms')}>
          <Synonyms synonyms={synonyms} onLookUp={onLookUp} />
        </Section>
      )}
    </>
  );
}

function Section({ label, children }: { label: string; children: ReactNode }) {
  return (
    <>
      <SheetDivider />
      <View style={{ gap: 12 }}>
        <SectionLabel>{label}</SectionLabel>
        {children}
      </View>
    </>
  );
}

import { useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { AS_ONE_THING } from '@/platform/groupName/groupProps';
import { ON_ALPHA, TonalSurface, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';

import type { CrosswordSession } from '../../engines/crossword/session';
import { gameAnimationConfig } from '../gameAnimationConfig';
import { useSpokenWord } from '../spelling/useSpokenWord';
import { type SolvedEntry, solvedEntry } from './crosswordViews';

export const ENTRY_TOAST_MS = 2000;
export const ENTRY_TOAST_TRANSLATION_LINES = 2;
const FADE_MS = 300;

interface EntryToastProps {
  state: CrosswordSession;
  reducedMotion: boolean;
  /** From the edges of the grid's box. */
  inset?: number;
}

/** Over the grid for a moment: the word that was just solved. */
export function EntryToast({ state, reducedMotion, inset = 0 }: EntryToastProps) {
  const [entry, hide] = useNewlySolved(state);
  const opacity = useSharedValue(1);
  useEffect(() => {
    if (!entry) return;
    opacity.set(1);
    if (!reducedMotion) {
      const fade = withTiming(0, { duration: FADE_MS, ...gameAnimationConfig(false) });
      opacity.set(withDelay(ENTRY_TOAST_MS - FADE_MS, fade));
    }
    const timer = setTimeout(hide, ENTRY_TOAST_MS);
    return () => clearTimeout(timer);
  }, [entry, reducedMotion, opacity, hide]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  if (!entry) return null;
  return (
    <Animated.View
      style={[
        {
          position: 'absolute',
          top: inset,
          right: inset,
          bottom: inset,
          left: inset,
          justifyContent: 'flex-end',
          pointerEvents: 'none',
        },
        fading,
      ]}
    >
      <TonalSurface tonal={entry.outcome === 'failed' ? 'danger' : 'success'} testID="crossword-entry-toast">
        <ToastBody entry={entry} />
      </TonalSurface>
    </Animated.View>
  );
}

/** Not what was solved before the board was shown. A new board leaves the last word of the old one up. */
function useNewlySolved(state: CrosswordSession) {
  const { puzzle, lastSolved } = state;
  const [seen, setSeen] = useState({ puzzle, lastSolved });
  const [entry, setEntry] = useState<SolvedEntry | null>(null);
  const [hide] = useState(() => () => setEntry(null));
  if (seen.puzzle !== puzzle || seen.lastSolved !== lastSolved) {
    setSeen({ puzzle, lastSolved });
    if (lastSolved !== null) setEntry(solvedEntry(state, lastSolved));
  }
  return [entry, hide] as const;
}

function ToastBody({ entry }: { entry: SolvedEntry }) {
  const { t } = useTranslation('games');
  const { on } = useTonal();
  const { thai, ipa, translation, outcome, score } = entry;
  useSpokenWord(entry);
  const outcomeText =
    outcome === 'assisted' ? t('crossword.outcomeAssisted') : t(`spelling.outcome.${outcome}`);
  const meaning = `${translation} · ${outcomeText}`;
  const gain = score > 0 ? `+${score}` : '';
  const summary = `${thai} ${meaning}${gain && ` ${gain}`}`;
  useEffect(() => announce(summary), [summary]);
  return (
    <View
      accessible
      {...AS_ONE_THING}
      accessibilityLabel={summary}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingVertical: 12,
        paddingHorizontal: 14,
      }}
    >
      <ThaiRNText numberOfLines={1} style={{ flexShrink: 0, fontSize: 28, fontWeight: '600', color: on }}>
        {thai}
      </ThaiRNText>
      <View style={{ flex: 1, minWidth: 0 }}>
        {!!ipa && (
          <IpaText fontSize={15} color={on} textAlign="left" numberOfLines={1}>
            {ipa}
          </IpaText>
        )}
        <Text
          testID="crossword-entry-toast-translation"
          numberOfLines={ENTRY_TOAST_TRANSLATION_LINES}
          style={{ fontSize: 13, color: hexToRgba(on, ON_ALPHA.secondary) }}
        >
          {meaning}
        </Text>
      </View>
      {gain !== '' && (
        <Text
          testID="crossword-entry-toast-score"
          style={{ flexShrink: 0, fontSize: 18, fontWeight: '500', fontVariant: ['tabular-nums'], color: on }}
        >
          {gain}
        </Text>
      )}
    </View>
  );
}

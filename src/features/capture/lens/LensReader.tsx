import { type ComponentProps, type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { ApiError } from '@/services/apiErrors';
import { InlineErrorBanner } from '@/ui/states/InlineErrorBanner';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { BilingualText, LensLine } from '../types';
import type { LensMemory } from './lensMemory';
import { LensResultView, type LensResultViewProps } from './LensResultView';
import { LensSentenceSheet } from './LensSentenceSheet';
import { LensWordCardSheet } from './LensWordCardSheet';
import { normalizeLensWords, sentenceErrorText } from './sentence';
import { useLensSentence } from './useLensSentence';
import { useLensWordBriefs } from './wordBriefs';

interface ChosenWord {
  word: string;
  /** In the list, which changes when the translation brings other words. */
  index: number;
}

/** The meaning of the chosen occurrence, or of the word's first one. */
export function glossOf(
  { word, index }: ChosenWord,
  words: readonly string[],
  glosses: readonly BilingualText[] | null,
): BilingualText | null {
  return glosses?.[words[index] === word ? index : words.indexOf(word)] ?? null;
}

interface LensReaderProps extends Omit<LensResultViewProps, 'onLineTap' | 'selectedLineIndex'> {
  /** Above the photo, beside the failures that are told here. */
  banner?: ReactNode;
  briefsErrorTestID: string;
  /** Keeps the word meanings' failure in sight when the line's sheet is closed. */
  alwaysTellBriefsError?: boolean;
  /** Shared with other photos. */
  memory?: LensMemory;
}

/**
 * A photo of Thai text to read: its lines open their translation, and the words in it their cards. Another photo needs
 * another one.
 */
export function LensReader({
  banner,
  briefsErrorTestID,
  alwaysTellBriefsError = false,
  memory,
  ...result
}: LensReaderProps) {
  const { t } = useTranslation('cap');
  const [line, setLine] = useState<LensLine | null>(null);
  const [word, setWord] = useState<ChosenWord | null>(null);
  const choose = (next: LensLine | null) => {
    setWord(null);
    setLine(next);
  };

  const { translation, aiTokens, glosses, state, error } = useLensSentence(line, memory);
  const words = normalizeLensWords(aiTokens ?? line?.tokens.map(({ text }) => text) ?? []);
  const briefs = useLensWordBriefs(words, memory, aiTokens);
  const showsBriefsError = briefs.error !== null && (alwaysTellBriefsError || line !== null);

  return (
    <View style={{ flex: 1 }}>
      <LensResultView {...result} selectedLineIndex={line?.blockIndex ?? null} onLineTap={choose} />
      <LensSentenceSheet
        visible={line !== null}
        line={line}
        words={words}
        entries={briefs.entries}
        translation={translation}
        translationState={state}
        translationError={sentenceErrorText(error, t)}
        glosses={glosses}
        onSelectWord={(selected, index) => setWord({ word: selected, index })}
        onClose={() => choose(null)}
      />
      <LensWordCardSheet
        visible={word !== null}
        word={word?.word ?? ''}
        aiGloss={word && glossOf(word, words, glosses)}
        onClose={() => setWord(null)}
      />
      <Banners>
        {banner}
        {showsBriefsError && (
          <PhotoBanner testID={briefsErrorTestID} message={briefsErrorText(briefs.error, t)} />
        )}
      </Banners>
    </View>
  );
}

/** The banner's own colour lets a photo shine through. */
export function PhotoBanner(props: ComponentProps<typeof InlineErrorBanner>) {
  const { surface } = useAppTheme();
  return (
    <View style={{ borderRadius: 12, backgroundColor: surface.cardBackground }}>
      <InlineErrorBanner {...props} />
    </View>
  );
}

function briefsErrorText(error: unknown, t: (key: 'lens.sentence.briefsFailed') => string): string {
  const isLimit = error instanceof ApiError && error.isLookupLimitReached;
  return isLimit ? error.userMessage : t('lens.sentence.briefsFailed');
}

function Banners({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  return (
    <View
      style={[
        PASS_THROUGH,
        {
          position: 'absolute',
          top: insets.top + 64,
          left: 16,
          right: 16,
          zIndex: 60,
          gap: 8,
        },
      ]}
    >
      {children}
    </View>
  );
}

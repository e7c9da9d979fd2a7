import { useState } from 'react';
import { View } from 'react-native';

import {
  useAnswersBeside,
  useShortQuestion,
  useWideQuestionPane,
} from '@/features/lessonKit/frame/questionLayout';
import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { AudioPlayButton } from '@/ui/controls/AudioPlayButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { TonalSurface } from '@/ui/surfaces/TonalSurface';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { SELECTABLE_THAI_MAX_FONT_SCALE, SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { trainingHeroPadding, trainingThaiFontSize } from '../question/stimulusText';
import { TrainingHeroStimulus } from '../question/TrainingHeroStimulus';
import type { Slices } from './slices';
import { SyllableTiles } from './SyllableTiles';
import type { SyllableQuestion } from './types';

const LARGEST_WORD = 60;
/** Beside the syllables' tones: the word stands in the tiles, too, which have to be in sight. */
const LARGEST_WORD_BESIDE = 30;
const TITLE_BESIDE = { ...displayTypography.titleCompact, fontSize: 17, lineHeight: 22, letterSpacing: -0.2 };

interface SlicerHeroProps {
  word: SyllableQuestion['word'];
  slices: Slices;
  /** Null until the learner has answered. */
  isCorrect: boolean | null;
  showInstruction: boolean;
  isPlaying: boolean;
  onPlay: () => void;
  onChange: (slices: Slices) => void;
}

/** The word as a whole, and in the pieces that can be cut apart. */
export function SlicerHero(props: SlicerHeroProps) {
  const { word, slices, isCorrect, showInstruction, isPlaying, onPlay, onChange } = props;
  const { t } = useTranslation('training');
  const isWide = useWideQuestionPane();
  const isCompact = useShortQuestion() || !isWide;
  const isBeside = useAnswersBeside();
  const phoneButton = isBeside ? 'xs' : 'sm';
  return (
    <TonalSurface
      neutral
      testID="syllable-hero"
      style={{ gap: isBeside ? 8 : 16, padding: trainingHeroPadding(isCompact) }}
    >
      <HeroHead isAnswered={isCorrect !== null} showInstruction={showInstruction} />
      <TrainingHeroStimulus
        audioBeside={isCompact ? 'before' : undefined}
        audio={
          <AudioPlayButton
            ink
            testID="syllable-play"
            text={word.thai}
            size={isWide ? 'md' : phoneButton}
            accessibilityLabel={t('common.playPronunciation')}
            isPlayingOverride={isPlaying}
            disabledOverride={isPlaying}
            onPressOverride={onPlay}
          />
        }
        before={isWide ? <WideWord {...word} /> : <PhoneWord {...word} />}
        after={<SyllableTiles thai={word.thai} slices={slices} isCorrect={isCorrect} onChange={onChange} />}
      />
    </TonalSurface>
  );
}

function HeroHead({ isAnswered, showInstruction }: { isAnswered: boolean; showInstruction: boolean }) {
  const { t } = useTranslation('training');
  const { surface } = useAppTheme();
  const isWide = useWideQuestionPane();
  const isBeside = useAnswersBeside();
  const [isOpen, setOpen] = useState(showInstruction && !isBeside);
  return (
    <View style={{ gap: 6 }}>
      {isWide && (
        <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
          {t('modules.syllable.name')}
        </Text>
      )}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <Text
          accessibilityRole="header"
          style={[
            isWide ? displayTypography.title : isBeside ? TITLE_BESIDE : displayTypography.titleCompact,
            { flexShrink: 1, color: surface.text },
          ]}
        >
          {t('syllableSlicer.title')}
        </Text>
        {!isWide && !isAnswered && (
          <BareButton
            testID="syllable-instruction-toggle"
            accessibilityLabel={t('syllableSlicer.howTo')}
            accessibilityHint={t('syllableSlicer.instruction')}
            aria-expanded={isOpen}
            hitSlop={12}
            onPress={() => setOpen(!isOpen)}
            style={{ borderRadius: 999 }}
          >
            <VelmarionIcon name="info" size={20} color={surface.mutedText} accessibilityLabel="" />
          </BareButton>
        )}
      </View>
      {!isAnswered && (isWide || isOpen) && (
        <Text
          testID="syllable-instruction"
          style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}
        >
          {t('syllableSlicer.instruction')}
        </Text>
      )}
    </View>
  );
}

function PhoneWord({ thai, translation }: SyllableQuestion['word']) {
  const { surface } = useAppTheme();
  const isBeside = useAnswersBeside();
  const largest = isBeside ? LARGEST_WORD_BESIDE : trainingThaiFontSize(thai, true, LARGEST_WORD, true);
  const smallest = Math.min(displayTypography.thaiSm.fontSize, largest);
  const line = useFitSingleLineFontSize(thai, largest, smallest);
  return (
    <View
      testID="syllable-hero-word-frame"
      onLayout={line.onAvailableLayout}
      style={[
        { alignSelf: 'stretch' },
        isBeside && { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
      ]}
    >
      {!!thai && (
        <>
          <ThaiSingleLineMeasure
            testID="syllable-hero-word-measure"
            text={thai}
            maxFontSizeMultiplier={SELECTABLE_THAI_MAX_FONT_SCALE}
            onLayout={line.onNaturalLayout}
            style={{ fontSize: largest, fontWeight: '700' }}
          />
          <SelectableThaiText
            testID="syllable-hero-word"
            text={thai}
            fontSize={line.fontSize}
            weight="bold"
            color={surface.text}
            numberOfLines={line.overflowsAtMin ? 0 : 1}
          />
        </>
      )}
      {!!translation && <Text style={{ fontSize: 15, color: surface.mutedText }}>{translation}</Text>}
    </View>
  );
}

function WideWord({ thai, translation }: SyllableQuestion['word']) {
  const { surface } = useAppTheme();
  const isShort = useShortQuestion();
  return (
    <View style={{ gap: 4 }}>
      {!!translation && (
        <Text style={{ fontSize: 16, textAlign: 'center', color: surface.mutedText }}>{translation}</Text>
      )}
      {!!thai && (
        <SelectableThaiText
          testID="syllable-hero-word"
          text={thai}
          fontSize={trainingThaiFontSize(thai, isShort, LARGEST_WORD)}
          weight="bold"
          color={surface.text}
          textAlign="center"
          numberOfLines={0}
        />
      )}
    </View>
  );
}

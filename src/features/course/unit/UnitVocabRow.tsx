import { View } from 'react-native';

import {
  courseAudioAssetPath,
  courseV3VocabExampleAudioPath,
} from '@/features/courseContent/assets/audioPaths';
import type { CourseLevelTheme } from '@/features/courseContent/levelTheme';
import type { CourseV3VocabItem, LocaleV3 } from '@/features/courseContent/types';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { AUDIO_BUTTON_SIZE } from '@/features/lessonKit/frame/AudioButtonShell';
import { PASS_THROUGH } from '@/platform/passThrough';
import { SLOW_PLAYBACK_RATE } from '@/services/audio/playbackSpeeds';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { RowNumber } from '../components/GroupedListRow';

const ROW_PADDING = 16;
const ROW_GAP = 12;
const CHEVRON_SIZE = 20;

interface UnitVocabRowProps {
  word: CourseV3VocabItem;
  /** Counted from 0. */
  index: number;
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  expanded: boolean;
  onToggle: () => void;
  showDivider: boolean;
  headwordSize?: number;
}

/** A word of a unit; a press shows its example. */
export function UnitVocabRow({
  word,
  index,
  locale,
  levelTheme,
  expanded,
  onToggle,
  showDivider,
  headwordSize = 22,
}: UnitVocabRowProps) {
  const { surface, isDark } = useAppTheme();
  const { slug } = word;
  const { box } = AUDIO_BUTTON_SIZE.sm;
  return (
    <View style={{ borderTopWidth: showDivider ? 1 : 0, borderTopColor: surface.border }}>
      <View>
        <BareButton
          testID={`course-v3-vocab-row-${slug}`}
          aria-expanded={expanded}
          onPress={onToggle}
          style={[
            FOCUS_RING_INSIDE,
            {
              minHeight: 72,
              flexDirection: 'row',
              alignItems: 'center',
              gap: ROW_GAP,
              paddingHorizontal: ROW_PADDING,
              paddingVertical: 12,
              borderRadius: 16,
            },
          ]}
        >
          <View style={{ minWidth: 34 }}>
            <RowNumber color={surface.mutedForeground}>{index + 1}</RowNumber>
          </View>
          <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
            <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 }}>
              <ThaiRNText
                style={{ fontSize: headwordSize, fontWeight: isDark ? '400' : '500', color: surface.text }}
              >
                {word.thai}
              </ThaiRNText>
              <IpaText fontSize={12} textAlign="left" color={surface.mutedText}>
                {word.ipa}
              </IpaText>
            </View>
            <Text numberOfLines={1} style={{ fontSize: 14, color: surface.mutedText }}>
              {word.translations[locale]}
            </Text>
          </View>
          <View testID={`course-v3-vocab-audio-slot-${slug}`} style={{ width: box, height: box }} />
          <VelmarionIcon
            name={expanded ? 'expand_less' : 'expand_more'}
            size={CHEVRON_SIZE}
            color={surface.mutedText}
            accessibilityLabel=""
          />
        </BareButton>
        {/* Over its slot, not in it: a button can't hold another one. */}
        <View
          testID={`course-v3-vocab-audio-overlay-${slug}`}
          style={[
            PASS_THROUGH,
            {
              position: 'absolute',
              top: 0,
              bottom: 0,
              right: ROW_PADDING + CHEVRON_SIZE + ROW_GAP,
              justifyContent: 'center',
            },
          ]}
        >
          <View testID={`course-v3-vocab-audio-hover-${slug}`}>
            <AudioButton
              path={courseAudioAssetPath.vocab(slug)}
              size="sm"
              locale={locale}
              levelTheme={levelTheme}
              testID={`course-v3-vocab-audio-${slug}`}
            />
          </View>
        </View>
      </View>
      {expanded && <ExamplePanel word={word} locale={locale} levelTheme={levelTheme} />}
    </View>
  );
}

function ExamplePanel({
  word,
  locale,
  levelTheme,
}: Pick<UnitVocabRowProps, 'word' | 'locale' | 'levelTheme'>) {
  const { surface, isDark } = useAppTheme();
  const { slug, exampleSentence: example } = word;
  const muted = { fontSize: 12, color: surface.mutedText };
  const audio = { path: courseV3VocabExampleAudioPath(word), size: 'sm', locale, levelTheme } as const;
  return (
    <View
      testID={`course-v3-vocab-example-${slug}`}
      style={{
        marginHorizontal: ROW_PADDING,
        marginBottom: 14,
        padding: 12,
        borderRadius: 16,
        backgroundColor: surface.muted,
      }}
    >
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'space-between',
          marginBottom: 6,
        }}
      >
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
          <VelmarionIcon name="format_quote" size={14} color={surface.mutedText} accessibilityLabel="" />
          <Text style={[muted, { fontWeight: '600' }]}>{locale === 'en' ? 'Example' : '例句'}</Text>
        </View>
        <View style={{ flexDirection: 'row', gap: 6 }}>
          <AudioButton {...audio} testID={`course-v3-vocab-example-audio-${slug}`} />
          <AudioButton
            {...audio}
            speed={SLOW_PLAYBACK_RATE}
            testID={`course-v3-vocab-example-audio-slow-${slug}`}
          />
        </View>
      </View>
      <ThaiRNText style={{ fontSize: 18, fontWeight: isDark ? '400' : '500', color: surface.text }}>
        {example.thai}
      </ThaiRNText>
      <View
        style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, marginTop: 2 }}
      >
        <IpaText fontSize={12} weight="500" textAlign="left" color={surface.mutedText}>
          {example.ipa}
        </IpaText>
        <Text style={muted}>•</Text>
        <Text style={muted}>{example.translations[locale]}</Text>
      </View>
    </View>
  );
}

import { StyleSheet, View, type ViewStyle } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3VocabItem, LocaleV3 } from '@/features/courseContent/types';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { VocabImage } from './VocabImage';

interface VocabCellProps {
  word: CourseV3VocabItem;
  locale: LocaleV3;
  expanded: boolean;
  onToggle: () => void;
  levelTheme: LevelColors;
  /** Its width in the grid. */
  cellStyle?: ViewStyle;
}

/** A word of a set. Opened, it also shows the reading and an example. */
export function VocabCell({
  word,
  locale,
  expanded,
  onToggle,
  levelTheme,
  cellStyle = { width: '48.5%' },
}: VocabCellProps) {
  const { surface, isDark } = useAppTheme();
  const { slug, thai, ipa, imageUrl, exampleSentence } = word;
  const translation = word.translations[locale];
  const small = { fontSize: 14, color: surface.mutedText };
  return (
    <View testID={`course-v3-vocab-builder-cell-${slug}`} style={cellStyle}>
      {/* The play button is no part of the pressable: a button can't hold buttons. */}
      <View>
        <BareButton
          testID={`course-v3-vocab-builder-${slug}`}
          aria-expanded={expanded}
          onPress={() => onToggle()}
          style={({ pressed }) => ({
            overflow: 'hidden',
            borderRadius: 16,
            borderWidth: 1.5,
            borderColor: expanded ? surface.text : 'transparent',
            backgroundColor: pressed ? surface.pressedBackground : surface.appBackground,
          })}
        >
          <VocabImage src={imageUrl} alt={translation} thai={thai} />
          <View style={{ padding: 12, gap: 2 }}>
            <ThaiRNText
              style={{
                marginLeft: -3,
                fontSize: 24,
                fontWeight: isDark ? '400' : '500',
                color: surface.text,
              }}
            >
              {thai}
            </ThaiRNText>
            {!expanded && <Text style={small}>{translation}</Text>}
            {expanded && (
              <>
                <IpaText weight="500" textAlign="left" color={levelTheme.accentText}>
                  {ipa}
                </IpaText>
                <Text style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>{translation}</Text>
                <View
                  style={{
                    marginTop: 8,
                    paddingTop: 8,
                    borderTopWidth: StyleSheet.hairlineWidth,
                    borderTopColor: surface.border,
                  }}
                >
                  <ThaiRNText style={{ marginLeft: -3, fontSize: 16, color: surface.text }}>
                    {exampleSentence.thai}
                  </ThaiRNText>
                  <Text style={small}>{exampleSentence.translations[locale]}</Text>
                </View>
              </>
            )}
          </View>
        </BareButton>
        <View
          testID={`course-v3-vocab-builder-audio-hover-${slug}`}
          style={{ position: 'absolute', top: 8, right: 8 }}
        >
          <AudioButton
            size="sm"
            path={courseAudioAssetPath.vocab(slug)}
            levelTheme={levelTheme}
            locale={locale}
          />
        </View>
      </View>
    </View>
  );
}

import { useState } from 'react';
import { Pressable, View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { TrainerTile } from '@/features/courseContent/cardTypes';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { ThaiLines } from '@/features/lessonKit/blocks/ThaiLines';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import {
  COMPACT_CELL,
  OPTION_GRID_GAP,
  WIDE_OPTION_MIN_HEIGHT,
} from '@/features/lessonKit/questionKit/optionSizes';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { isSecondTap } from '@/ui/buttons/doubleTap';
import { useFocusRing } from '@/ui/surfaces/useFocusRing';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface TileRowShared {
  onPick: (tile: TrainerTile) => void;
  locale: LocaleV3;
  levelTheme?: LevelColors;
}

interface TilePoolProps extends TileRowShared {
  tiles: TrainerTile[];
  selectedId?: string;
}

/** The words from which the learner picks the next piece of a sentence. */
export function TilePool({ tiles, selectedId, ...row }: TilePoolProps) {
  const isWide = useWideQuestion();
  const rowOf = (tile: TrainerTile) => (
    <TrainerTileRow {...row} key={tile.id} tile={tile} selected={tile.id === selectedId} />
  );
  if (!isWide) return <View style={{ gap: OPTION_GRID_GAP }}>{tiles.map(rowOf)}</View>;
  return (
    <OptionGrid layout="compact">
      {tiles.map((tile) => (
        <View key={tile.id} style={COMPACT_CELL}>
          {rowOf(tile)}
        </View>
      ))}
    </OptionGrid>
  );
}

interface TrainerTileRowProps extends TileRowShared {
  tile: TrainerTile;
  selected: boolean;
}

export function TrainerTileRow({ tile, selected, onPick, locale, levelTheme }: TrainerTileRowProps) {
  const { surface } = useAppTheme();
  const isWide = useWideQuestion();
  const { focusProps, ringStyle } = useFocusRing();
  const [isPressed, setPressed] = useState(false);
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          paddingRight: 12,
          borderRadius: 16,
          borderWidth: 1.5,
          borderColor: selected ? surface.text : surface.border,
          backgroundColor: isPressed && !selected ? surface.pressedBackground : undefined,
        },
        isWide && { flexGrow: 1, minHeight: WIDE_OPTION_MIN_HEIGHT },
      ]}
    >
      <Pressable
        {...focusProps}
        testID={`course-v3-trainer-tile-${tile.id}`}
        accessibilityRole="button"
        {...chosenProps(selected)}
        // The next piece's words may stand here by the second tap.
        onPress={(event) => !isSecondTap(event) && onPick(tile)}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={[
          { flex: 1, alignSelf: 'stretch', justifyContent: 'center', paddingLeft: 16, paddingBottom: 8 },
          { borderRadius: 14 },
          ringStyle,
        ]}
      >
        <ThaiLines
          tier="chip"
          align="left"
          thai={tile.thai}
          ipa={tile.ipa}
          translation={i18nPick(tile.translations, locale)}
          levelTheme={levelTheme}
          ipaColor={levelTheme?.accentText ?? surface.primaryAccent}
        />
      </Pressable>
      <AudioButton
        size="sm"
        path={courseAudioAssetPath.inlinePhrase(tile.thai)}
        label={`${tile.thai} ${chromeV3(locale).playAudio}`}
        locale={locale}
        levelTheme={levelTheme}
        testID={`course-v3-trainer-tile-audio-${tile.id}`}
      />
    </View>
  );
}

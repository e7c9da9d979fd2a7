import { type TextStyle, View, type ViewStyle } from 'react-native';

import type { SlotReference, ThaiReading, TrainerTile } from '@/features/courseContent/cardTypes';
import { blankSlotStyle } from '@/ui/surfaces/appCardStyle';
import { tonalBlankSlotStyle, useOptionalTonal, useTonal } from '@/ui/surfaces/TonalSurface';
import { displayTypography } from '@/ui/text/displayTypography';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LevelColors } from '../frame/levelColors';
import { isSlotReference } from '../trainers/trainerSentences';

interface TrainerFrameRowProps {
  frame: readonly (ThaiReading | SlotReference)[];
  /** By slot id. */
  picks: Readonly<Record<string, TrainerTile>>;
  /** The slot that takes the next tile. */
  activeSlotId?: string;
  /** Begins the identifiers of the blanks. */
  blankTestIDPrefix: string;
  levelTheme?: LevelColors;
}

/** A sentence with blanks, which fill as the learner picks. */
export function TrainerFrameRow(props: TrainerFrameRowProps) {
  return useOptionalTonal() ? <HeroTrainerFrameRow {...props} /> : <SheetTrainerFrameRow {...props} />;
}

export function SheetTrainerFrameRow({ levelTheme, ...row }: TrainerFrameRowProps) {
  const { surface } = useAppTheme();
  return (
    <FrameRowView
      {...row}
      thaiStyle={{ fontSize: 24, lineHeight: 33, color: surface.text }}
      pickedStyle={{ fontWeight: '600', color: levelTheme?.primary ?? surface.primaryAccent }}
      blankStyle={(active) => blankSlotStyle(surface, active)}
    />
  );
}

export function HeroTrainerFrameRow(row: TrainerFrameRowProps) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  return (
    <FrameRowView
      {...row}
      thaiStyle={{ ...displayTypography.thaiSm, fontWeight: isDark ? '500' : '600', color: on }}
      pickedStyle={{ textDecorationLine: 'underline' }}
      blankStyle={(active) => tonalBlankSlotStyle(on, active)}
    />
  );
}

interface FrameRowViewProps extends TrainerFrameRowProps {
  thaiStyle: TextStyle;
  pickedStyle: TextStyle;
  blankStyle: (active: boolean) => ViewStyle;
}

export function FrameRowView({
  frame,
  picks,
  activeSlotId,
  blankTestIDPrefix,
  thaiStyle,
  pickedStyle,
  blankStyle,
}: FrameRowViewProps) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 8 }}>
      {frame.map((piece, index) => {
        if (!isSlotReference(piece)) {
          return (
            <ThaiRNText key={index} style={thaiStyle}>
              {piece.thai}
            </ThaiRNText>
          );
        }
        const pick: TrainerTile | undefined = picks[piece.slotId];
        if (pick) {
          return (
            <ThaiRNText key={index} style={[thaiStyle, pickedStyle]}>
              {pick.thai}
            </ThaiRNText>
          );
        }
        return (
          <View
            key={index}
            testID={blankTestIDPrefix + piece.slotId}
            style={blankStyle(piece.slotId === activeSlotId)}
          />
        );
      })}
    </View>
  );
}

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LevelColors } from '../frame/levelColors';

const RADIUS = 24;

interface DialogueBubbleProps {
  side: 'left' | 'right';
  speakerLabel?: string;
  thai: string;
  ipa: string;
  translation?: string;
  /** A play button. */
  audio?: ReactNode;
  levelTheme?: LevelColors;
  testID?: string;
}

export function DialogueBubble({
  side,
  speakerLabel,
  thai,
  ipa,
  translation,
  audio,
  levelTheme,
  testID,
}: DialogueBubbleProps) {
  const { surface, isDark } = useAppTheme();
  const isLeft = side === 'left';
  const alignSelf = isLeft ? 'flex-start' : 'flex-end';
  return (
    <View testID={testID} style={{ maxWidth: '85%', gap: 4, alignSelf, alignItems: alignSelf }}>
      {!!speakerLabel && <Text style={{ fontSize: 12, color: surface.mutedText }}>{speakerLabel}</Text>}
      <View
        style={{
          maxWidth: '100%',
          padding: 16,
          borderWidth: 1.5,
          borderColor: isLeft ? 'transparent' : surface.border,
          backgroundColor: isLeft ? surface.appBackground : surface.cardBackground,
          borderRadius: RADIUS,
          // The square corner points to the speaker.
          borderTopLeftRadius: isLeft ? 0 : RADIUS,
          borderTopRightRadius: isLeft ? RADIUS : 0,
        }}
      >
        <SelectableThaiText
          text={thai}
          fontSize={20}
          color={surface.text}
          weight={isDark ? 'regular' : 'medium'}
          numberOfLines={0}
        />
        <IpaText weight="500" textAlign="left" color={levelTheme?.accentText ?? surface.primaryAccent}>
          {ipa}
        </IpaText>
        {!!translation && (
          <Text
            style={{
              marginTop: 8,
              paddingTop: 8,
              borderTopWidth: StyleSheet.hairlineWidth,
              borderTopColor: surface.border,
              fontSize: 14,
              color: surface.mutedText,
            }}
          >
            {translation}
          </Text>
        )}
        {audio && <View style={{ marginTop: 8, alignSelf }}>{audio}</View>}
      </View>
    </View>
  );
}

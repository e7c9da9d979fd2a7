import type { ReactNode } from 'react';
import { Pressable, View, type ViewStyle } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useShortWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useHoldToRecord } from './useHoldToRecord';

export const RECORD_BUTTON_SIZE = 88;
const RECORD_ICON_SIZE = 36;

interface RecordButtonProps {
  permissionGranted: boolean;
  /** The system's own question won't come again; the look is the same. */
  canAskAgain?: boolean;
  recordingUnavailable: boolean;
  onRequestPermission?: () => void;
  disabled: boolean;
  /** A recording is being judged. */
  busy: boolean;
  locale: LocaleV3;
  levelTheme?: LevelColors;
  onRecordStart: () => void;
  onRecordEnd: (cancelled: boolean) => void | Promise<void>;
  /** Without the space above. */
  compact?: boolean;
}

/** Records for as long as it is held. */
export function RecordButton(props: RecordButtonProps) {
  const { permissionGranted, recordingUnavailable, onRequestPermission, locale } = props;
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  if (recordingUnavailable) {
    return (
      <View style={COLUMN}>
        <RecordCircle background={surface.muted} icon="mic_off" color={surface.mutedText} />
        <Caption color={surface.mutedText}>{texts.recordingUnsupported}</Caption>
      </View>
    );
  }
  if (!permissionGranted) {
    return (
      <Pressable
        testID="course-v3-record-permission"
        accessibilityRole="button"
        disabled={!onRequestPermission}
        onPress={() => onRequestPermission?.()}
        style={COLUMN}
      >
        <RecordCircle
          background={hexToRgba(surface.destructive, 0.1)}
          icon="mic_off"
          color={surface.destructive}
        />
        <Caption color={surface.destructive}>
          {onRequestPermission ? texts.micPermissionNeeded : texts.consentNeeded}
        </Caption>
      </Pressable>
    );
  }
  return <HoldButton {...props} />;
}

function HoldButton({
  disabled,
  busy,
  locale,
  levelTheme,
  compact = false,
  onRecordStart,
  onRecordEnd,
}: RecordButtonProps) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const isShortWide = useShortWideQuestion();
  const { holding, cancelIntent, tooShort, panHandlers } = useHoldToRecord({
    disabled,
    locale,
    onRecordStart,
    onRecordEnd,
  });
  const idle = {
    background: levelTheme?.primary ?? surface.primaryAccent,
    color: levelTheme?.primaryForeground ?? surface.primaryAccentForeground,
  };
  const held = { background: surface.destructive, color: surface.destructiveForeground };
  return (
    <View style={[COLUMN, { paddingTop: compact || isShortWide ? 0 : 36 }]}>
      <View
        {...panHandlers}
        testID="course-v3-record"
        accessible
        accessibilityRole="button"
        accessibilityLabel={texts.holdToSpeak}
        aria-disabled={disabled}
        aria-busy={busy}
        style={[panHandlers.style, { borderRadius: 999, opacity: disabled ? 0.5 : 1 }]}
      >
        <RecordCircle
          icon="mic"
          {...(holding ? held : idle)}
          style={holding && cancelIntent && { borderWidth: 3, borderColor: surface.destructiveForeground }}
        />
      </View>
      <View aria-live="polite" style={{ height: 24, alignItems: 'center', justifyContent: 'center' }}>
        {holding ? (
          <Text style={{ fontSize: 14, color: surface.destructive }}>●</Text>
        ) : tooShort ? (
          <Text style={{ fontSize: 12, fontWeight: '500', color: surface.warningText }}>
            {texts.tooShort}
          </Text>
        ) : (
          <Caption color={surface.mutedText}>{busy ? texts.aiAnalyzing : texts.holdToSpeak}</Caption>
        )}
      </View>
    </View>
  );
}

const COLUMN: ViewStyle = { alignItems: 'center', gap: 8 };

interface CircleProps {
  background: string;
  icon: VelmarionIconName;
  color: string;
  style?: ViewStyle | false;
}

export function RecordCircle({ background, icon, color, style }: CircleProps) {
  return (
    <View
      style={[
        {
          width: RECORD_BUTTON_SIZE,
          height: RECORD_BUTTON_SIZE,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: RECORD_BUTTON_SIZE / 2,
          backgroundColor: background,
          pointerEvents: 'none',
        },
        style,
      ]}
    >
      <VelmarionIcon name={icon} size={RECORD_ICON_SIZE} color={color} accessibilityLabel="" />
    </View>
  );
}

function Caption({ color, children }: { color: string; children: ReactNode }) {
  return <Text style={{ fontSize: 12, textAlign: 'center', color }}>{children}</Text>;
}

import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import type { ReportContext } from '@/services/telemetry';
import { TAB_GLASS_HEADER_MAX_FONT_SCALE } from '@/ui/header/glassHeaderGeometry';
import { LinearProgressIndicator } from '@/ui/numbers/LinearProgressIndicator';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ReportIssueMenu } from '../feedback/ReportIssueMenu';
import type { ReportIssueType } from '../feedback/wordReport';

interface ProgressSectionProps {
  /** How many are done. */
  current: number;
  /** Absent while nobody knows. */
  total?: number;
  /** Before the count. */
  label?: string;
  /** In place of the count. */
  countLabel?: string;
  accessibilityLabel?: string;
  color?: string;
  /** Adds a button that reports what is wrong with this item. */
  reportContext?: ReportContext;
  reportHiddenIssueTypes?: readonly ReportIssueType[];
  /** At the end of the row. */
  progressTrailing?: ReactNode;
  fillTestID?: string;
  style?: StyleProp<ViewStyle>;
  /** The row stands in a navigation header. */
  inHeader?: boolean;
}

/** How far a session has come. */
export function ProgressSection(props: ProgressSectionProps) {
  const { current, total, color, reportContext, progressTrailing, fillTestID, style } = props;
  const { surface } = useAppTheme();
  const percent = total ? Math.min(100, Math.round((100 * current) / total)) : 0;
  return (
    <View
      testID="progress-section-header-row"
      style={[{ flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 20 }, style]}
    >
      <LinearProgressIndicator
        progress={percent}
        unknownTotal={total === undefined}
        color={color ?? surface.primary}
        trackColor={surface.muted}
        height={8}
        testID="progress-section-bar"
        fillTestID={fillTestID}
        style={{ flex: 1, minWidth: 48 }}
      />
      <View
        testID="progress-section-report-row"
        style={{ flexShrink: 0, flexDirection: 'row', alignItems: 'center', gap: 6 }}
      >
        <Count {...props} />
        {reportContext && (
          <ReportIssueMenu
            {...reportContext}
            hiddenIssueTypes={props.reportHiddenIssueTypes}
            hitSlop={8}
            // As large as a finger needs, without making the row any higher.
            triggerStyle={() => ({ width: 44, height: 44, marginVertical: -12, marginRight: -8 })}
          />
        )}
      </View>
      {progressTrailing}
    </View>
  );
}

function Count({ current, total, label, countLabel, accessibilityLabel, inHeader }: ProgressSectionProps) {
  const { surface } = useAppTheme();
  const maxFontSizeMultiplier = inHeader ? TAB_GLASS_HEADER_MAX_FONT_SCALE : undefined;
  const value = total === undefined ? { text: accessibilityLabel } : { min: 0, max: total, now: current };
  return (
    <>
      {!!label && (
        <Text
          numberOfLines={inHeader ? 1 : undefined}
          maxFontSizeMultiplier={maxFontSizeMultiplier}
          style={{ fontSize: 13, fontWeight: '500', color: surface.mutedText }}
        >
          {label}
        </Text>
      )}
      <Text
        testID="progress-section-count"
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        {...(accessibilityLabel !== undefined && {
          accessible: true,
          accessibilityRole: 'progressbar' as const,
          accessibilityLabel,
          accessibilityValue: value,
        })}
        style={{
          fontFamily: DISPLAY_FONT_FAMILY.medium,
          fontSize: 13,
          fontVariant: ['tabular-nums'],
          color: surface.text,
        }}
      >
        {countLabel ?? (total === undefined ? current : `${current} / ${total}`)}
      </Text>
    </>
  );
}

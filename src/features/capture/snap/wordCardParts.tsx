/** What the card of a fresh word and the page of a collected one share. */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SkeletonBlock } from '@/ui/states/Skeleton';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { parseIpaSyllables } from './ipaSyllables';

const MAX_FONT_SCALE = 1.2;

interface CapAiPillProps {
  isAiGenerated: boolean;
  /** 0 to 1 */
  confidence?: number | null;
}

export function CapAiPill({ isAiGenerated, confidence }: CapAiPillProps) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  if (!isAiGenerated) return null;
  return (
    <View
      style={{
        alignSelf: 'flex-start',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        paddingHorizontal: 10,
        paddingVertical: 4,
        borderRadius: 999,
        backgroundColor: surface.successBackground,
      }}
    >
      <View style={{ width: 6, height: 6, borderRadius: 3, backgroundColor: surface.successText }} />
      <Text style={{ fontSize: 12, fontWeight: '600', color: surface.successText }}>
        {confidence
          ? t('wordCard.aiConfidence', { pct: Math.round(confidence * 100) })
          : t('wordCard.aiIdentified')}
      </Text>
    </View>
  );
}

export function CapSyllableBadges({ ipa }: { ipa: string | null | undefined }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const syllables = parseIpaSyllables(ipa);
  if (syllables.length === 0) return null;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
      {syllables.map(({ syl, tone }, index) => (
        <View
          key={index}
          style={{
            paddingHorizontal: 8,
            paddingVertical: 3,
            borderRadius: 999,
            backgroundColor: surface.muted,
          }}
        >
          <IpaText fontSize={12} color={surface.mutedText}>
            {`${syl} · ${t(`syllable.tone.${tone}`)}`}
          </IpaText>
        </View>
      ))}
    </View>
  );
}

interface CapSenseRowProps {
  /** Given when the word has several senses. */
  index?: number;
  posLabel?: string | null;
  domainLabel?: string | null;
  translation: string;
  example: { th: string; trans: string } | null;
  exampleLabel: string;
  /** The example is still to come: its place stands under this name. */
  examplePendingTestID?: string;
  isLast: boolean;
  density: 'sheet';
}

export function CapSenseRow({
  index,
  posLabel,
  domainLabel,
  translation,
  example,
  exampleLabel,
  examplePendingTestID,
  isLast,
}: CapSenseRowProps) {
  const { surface } = useAppTheme();
  const hasHeader = index !== undefined || !!posLabel || !!domainLabel;
  return (
    <View
      style={[
        { gap: 8 },
        !isLast && {
          paddingBottom: 12,
          marginBottom: 12,
          borderBottomWidth: 1,
          borderBottomColor: surface.border,
        },
      ]}
    >
      {hasHeader && (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
          {index !== undefined && (
            <Text
              maxFontSizeMultiplier={MAX_FONT_SCALE}
              style={{
                fontFamily: DISPLAY_FONT_FAMILY.regular,
                fontSize: 26,
                fontVariant: ['tabular-nums'],
                color: surface.mutedText,
              }}
            >
              {index}
            </Text>
          )}
          {!!posLabel && <Tag>{posLabel}</Tag>}
          {!!domainLabel && <Tag>{domainLabel}</Tag>}
        </View>
      )}
      {!!translation && (
        <Text
          numberOfLines={3}
          maxFontSizeMultiplier={MAX_FONT_SCALE}
          style={{ fontSize: 17, fontWeight: '500', color: surface.text }}
        >
          {translation}
        </Text>
      )}
      {example?.th ? (
        <ExamplePanel>
          <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>{exampleLabel}</Text>
          <ThaiRNText maxFontSizeMultiplier={MAX_FONT_SCALE} style={{ fontSize: 17, color: surface.text }}>
            {example.th}
          </ThaiRNText>
          {!!example.trans && (
            <Text
              maxFontSizeMultiplier={MAX_FONT_SCALE}
              style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}
            >
              {example.trans}
            </Text>
          )}
        </ExamplePanel>
      ) : (
        examplePendingTestID && (
          <ExamplePanel testID={examplePendingTestID}>
            <SkeletonBlock width={48} height={12} />
            <SkeletonBlock width="74%" height={16} />
            <SkeletonBlock width="56%" height={12} />
          </ExamplePanel>
        )
      )}
    </View>
  );
}

function Tag({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{ paddingHorizontal: 8, paddingVertical: 3, borderRadius: 999, backgroundColor: surface.muted }}
    >
      <Text style={{ fontSize: 12, color: surface.mutedText }}>{children}</Text>
    </View>
  );
}

function ExamplePanel({ children, testID }: { children: ReactNode; testID?: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      style={{ gap: 6, padding: 12, borderRadius: 16, backgroundColor: surface.appBackground }}
    >
      {children}
    </View>
  );
}

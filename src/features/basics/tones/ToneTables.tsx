import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Hairline } from '@/ui/surfaces/Hairline';
import type { ToneName } from '@/ui/thai/script/toneTable';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { TONE_LIST } from '../toneCharts';
import { ReferenceScroll } from '../widgets/ReferenceScroll';
import { useRevealWhen } from '../widgets/revealing';
import { SectionTitle } from '../widgets/SectionTitle';
import { JudgeBar } from './JudgeBar';
import { TONE_RULE_KEYS, type ToneRuleKey } from './toneRules';
import { MarkedTable, UnmarkedTable } from './ToneTable';
import { ToneTile } from './ToneTile';

/** How long a section that was scrolled to stands out. */
export const TONE_RULE_FLASH_MS = 1500;

const SIDE_BY_SIDE_FROM_WIDTH = 600;

interface ToneTablesProps {
  /** The tone that was searched for. */
  highlightTone: ToneName | null;
  scrollToRule: ToneRuleKey | null;
}

/** How a syllable gets its tone. */
export function ToneTables({ highlightTone, scrollToRule }: ToneTablesProps) {
  const { t } = useTranslation('basics');
  const flashing = useFlash(scrollToRule);
  const [tablesWidth, setTablesWidth] = useState(0);
  const isSideBySide = tablesWidth >= SIDE_BY_SIDE_FROM_WIDTH;

  const section = (rule: ToneRuleKey) => ({
    rule,
    // The tables move to their places once their width is known.
    isWanted: tablesWidth > 0 && scrollToRule === rule,
    isFlashing: flashing === rule,
  });
  const table = (rule: ToneRuleKey, content: ReactNode) => (
    <View style={isSideBySide && { flex: 1, minWidth: 0 }}>
      <Section {...section(rule)}>{content}</Section>
    </View>
  );
  return (
    <ReferenceScroll testID="basics-tones-scroll">
      <View style={{ gap: 16 }}>
        <View style={{ gap: 10 }}>
          <SectionTitle>{t('toneRules.tones')}</SectionTitle>
          <View style={{ flexDirection: 'row', gap: 6 }}>
            {TONE_LIST.map((tone) => (
              <ToneTile key={tone} tone={tone} highlighted={tone === highlightTone} />
            ))}
          </View>
        </View>
        <Hairline />
        <Section {...section('liveDead')}>
          <SectionTitle>{t('toneRules.liveDeadTitle')}</SectionTitle>
          <JudgeBar />
        </Section>
        <Hairline />
        <View
          testID="basics-tone-tables"
          onLayout={({ nativeEvent }) => setTablesWidth(nativeEvent.layout.width)}
          style={{ flexDirection: isSideBySide ? 'row' : 'column', gap: isSideBySide ? 24 : 16 }}
        >
          {table('unmarked', <UnmarkedTable />)}
          {table('marked', <MarkedTable />)}
        </View>
      </View>
    </ReferenceScroll>
  );
}

/** The section that stands out just now: the last one that was asked for, for a moment. */
function useFlash(wanted: ToneRuleKey | null): ToneRuleKey | null {
  if (wanted !== null && !TONE_RULE_KEYS.includes(wanted)) throw new Error(`声调页没有 ${wanted} 这一段`);
  const [flash, setFlash] = useState<Record<'of' | 'on', ToneRuleKey | null>>({ of: null, on: null });
  // What is no longer asked for stands out until its time is over.
  if (flash.of !== wanted) setFlash({ of: wanted, on: wanted ?? flash.on });

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (wanted === null) return;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setFlash((now) => ({ ...now, on: null })), TONE_RULE_FLASH_MS);
  }, [wanted]);
  useEffect(() => () => clearTimeout(timer.current), []);
  return flash.on;
}

interface SectionProps {
  rule: ToneRuleKey;
  isWanted: boolean;
  isFlashing: boolean;
  children: ReactNode;
}

function Section({ rule, isWanted, isFlashing, children }: SectionProps) {
  const { surface } = useAppTheme();
  const target = useRevealWhen(isWanted, 'top');
  return (
    <View
      ref={target}
      testID={`basics-tone-section-${rule}`}
      // The highlight reaches beyond the text on all sides.
      style={{
        gap: 10,
        margin: -8,
        padding: 8,
        borderRadius: 16,
        backgroundColor: isFlashing ? surface.pressedBackground : undefined,
      }}
    >
      {children}
    </View>
  );
}

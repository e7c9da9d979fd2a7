import { useRouter } from 'expo-router';
import { useRef } from 'react';
import type { ScrollView } from 'react-native';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { countRoom, FilterChips } from '@/ui/controls/FilterChips';
import { AppSwitch } from '@/ui/rows/AppSwitch';
import { ROW_PADDING } from '@/ui/rows/rowStyles';
import { SettingItem, SheetSection } from '@/ui/rows/SheetSection';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ListenSource } from '../types';
import type { ListenStartSheetProps } from './ListenStartSheet';
import { ListPicker } from './ListPicker';
import { LISTEN_SOURCES } from './startRules';
import { type ListenStart, useListenStart } from './useListenStart';

export function ListenStartSheetContent({ visible, onClose, initialWordListId }: ListenStartSheetProps) {
  const { t } = useTranslation('listen');
  const start = useListenStart(visible, initialWordListId);
  const scroll = useRef<ScrollView>(null);
  return (
    <SheetShell
      visible={visible}
      onRequestClose={onClose}
      title={t('title')}
      keyboardAware
      testID="listen-start-sheet"
    >
      {/* The rows' own padding lines them up with the title. */}
      <SheetScroll
        ref={scroll}
        maxHeightShare={0.62}
        onContentSizeChange={() => scroll.current?.flashScrollIndicators()}
        style={{ flexShrink: 1, marginHorizontal: -ROW_PADDING }}
      >
        <ListPicker start={start} />
        <View style={{ marginHorizontal: ROW_PADDING, marginVertical: 8 }}>
          <Hairline />
        </View>
        <WhichWords start={start} />
      </SheetScroll>
      {start.hasFailed && <FailureLine onRetry={start.retry} />}
      <StartButtons start={start} onStart={onClose} />
    </SheetShell>
  );
}

function WhichWords({ start }: { start: ListenStart }) {
  const { t } = useTranslation('listen');
  const { counts, source, chooseSource, shuffle, setShuffle } = start;

  function chipOf(key: ListenSource) {
    const label = t(`sources.${key}`);
    if (!counts) return { key, testID: `listen-source-${key}`, disabled: true, label: label + countRoom(2) };
    const count = counts[key];
    return {
      key,
      testID: `listen-source-${key}`,
      disabled: count === 0,
      ...(count === 0 ? { label: t('start.sourceEmpty', { source: label }) } : { label, count }),
    };
  }
  return (
    <SheetSection title={t('start.sourceTitle')}>
      <View style={{ paddingHorizontal: ROW_PADDING, paddingVertical: 8 }}>
        <FilterChips
          testID="listen-source-chips"
          scrollable={false}
          items={LISTEN_SOURCES.map(chipOf)}
          selectedKey={source ?? 'review'}
          onSelect={(key) => chooseSource(key as ListenSource)}
        />
      </View>
      <SettingItem
        label={t('start.shuffle')}
        description={t('start.shuffleHint')}
        control={
          <AppSwitch
            testID="listen-shuffle"
            accessibilityLabel={t('start.shuffle')}
            value={shuffle}
            onValueChange={setShuffle}
          />
        }
      />
    </SheetSection>
  );
}

function FailureLine({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  return (
    <View
      accessibilityLiveRegion="polite"
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 12 }}
    >
      <Text style={{ flexShrink: 1, fontSize: 13, color: surface.mutedText }}>{t('start.loadFailed')}</Text>
      <TextLink testID="listen-start-reload" onPress={onRetry}>
        {t('player.retry')}
      </TextLink>
    </View>
  );
}

interface StartButtonsProps {
  start: ListenStart;
  onStart: () => void;
}

function StartButtons({ start, onStart }: StartButtonsProps) {
  const { t } = useTranslation('listen');
  const router = useRouter();
  const { source, count, resumePoint, scope, shuffle } = start;
  const hasWords = source !== null && count > 0;

  function play(fromStart: boolean): void {
    if (!source) return;
    onStart();
    router.push({
      pathname: '/listen',
      params: { source, list: scope, shuffle: shuffle ? '1' : '0', fromStart: fromStart ? '1' : '0' },
    });
  }
  function label(): string {
    if (!hasWords) return t('start.ctaNone');
    return resumePoint ? t('start.ctaResume') : t('start.ctaStart', { count });
  }
  return (
    <View style={{ gap: 8, paddingTop: 16 }}>
      {resumePoint && <ResumeRow {...resumePoint} />}
      <PrimaryButton
        tone="primary"
        testID="listen-start-cta"
        disabled={!hasWords}
        accessibilityLabel={label()}
        onPress={() => play(false)}
      >
        {label()}
      </PrimaryButton>
      {resumePoint && (
        <PrimaryButton variant="ghost" testID="listen-from-start" onPress={() => play(true)}>
          {t('start.fromStart')}
        </PrimaryButton>
      )}
    </View>
  );
}

function ResumeRow({ ordinal, total, thai, meaning }: NonNullable<ListenStart['resumePoint']>) {
  const { t } = useTranslation('listen');
  const { surface, isDark } = useAppTheme();
  return (
    <View testID="listen-resume-row" style={{ gap: 4, paddingBottom: 4 }}>
      <Text style={{ fontSize: 12, fontVariant: ['tabular-nums'], color: surface.mutedText }}>
        {t('start.resume', { position: ordinal, total })}
      </Text>
      <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 8 }}>
        <ThaiRNText
          style={{ flexShrink: 0, fontSize: 16, fontWeight: isDark ? '400' : '500', color: surface.text }}
        >
          {thai}
        </ThaiRNText>
        <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 14, color: surface.mutedText }}>
          {meaning}
        </Text>
      </View>
    </View>
  );
}

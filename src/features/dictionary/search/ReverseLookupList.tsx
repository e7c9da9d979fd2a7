import { View } from 'react-native';

import type { ReverseLookupEntry, ReverseLookupResult } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { currentProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { listRowSelectedBackground } from '@/ui/rows/rowStyles';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { NoticeLine } from '@/ui/states/NoticeLine';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { reverseCandidates } from '../entryRules';
import type { ReverseOrigin, SelectedCandidate } from './useDictionarySearch';

type Layout = 'embedded' | 'tabRoot' | 'listPane';

interface ReverseLookupListProps {
  result: ReverseLookupResult;
  onSelectWord: (thai: string, origin: ReverseOrigin) => void;
  onAskAi?: () => void;
  layout?: Layout;
  /** The row whose entry stands beside a list pane. */
  selected?: SelectedCandidate | null;
}

/** The Thai words for a Chinese or English query: what AI guessed, then what the dictionary has. */
export function ReverseLookupList({
  result,
  onSelectWord,
  onAskAi,
  layout = 'embedded',
  selected = null,
}: ReverseLookupListProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const candidates = reverseCandidates(result);
  const known = candidates.filter((entry) => entry.origin === 'dictionary');
  const guessed = candidates.filter((entry) => entry.origin !== 'dictionary');
  const rows = { layout, selected, onSelectWord };

  if (candidates.length === 0) {
    return (
      <View style={{ gap: 16, padding: 12 }}>
        <NoticeLine icon="search_off">{t('notFound.title')}</NoticeLine>
        {onAskAi && (
          <AskAi testID="reverse-lookup-ask-ai-empty" label={t('notFound.aiSearch')} onPress={onAskAi} />
        )}
      </View>
    );
  }
  return (
    <View style={{ gap: 12 }}>
      {layout === 'embedded' && (
        <Text style={{ paddingHorizontal: 12, fontSize: 14, color: surface.mutedText }}>
          {t('translation.foundThaiTranslations', { count: candidates.length })}
        </Text>
      )}
      {guessed.length > 0 && (
        <>
          <View style={{ paddingHorizontal: 12, paddingTop: 8 }}>
            <NoticeLine small icon="info">
              {t('translation.aiGuessHint')}
            </NoticeLine>
          </View>
          <CandidateGroup {...rows} testID="reverse-lookup-ai-card" entries={guessed} origin="ai" />
        </>
      )}
      {known.length > 0 && (
        <>
          <CandidateGroup {...rows} testID="reverse-lookup-dict-card" entries={known} origin="dictionary" />
          <View style={{ gap: 16, paddingHorizontal: 12, paddingBottom: 12 }}>
            <NoticeLine small icon="menu_book">
              {t('translation.sourceDictionary')}
            </NoticeLine>
            {onAskAi && guessed.length === 0 && (
              <AskAi
                testID="reverse-lookup-ask-ai-dict"
                label={t('translation.askAiInstead')}
                onPress={onAskAi}
              />
            )}
          </View>
        </>
      )}
    </View>
  );
}

function AskAi({ label, onPress, testID }: { label: string; onPress: () => void; testID: string }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 8 }}>
      <PrimaryButton tone="primary" icon="auto_awesome" testID={testID} onPress={onPress}>
        {label}
      </PrimaryButton>
      <Text style={{ fontSize: 12, lineHeight: 17, textAlign: 'center', color: surface.mutedText }}>
        {t('translation.askAiHint')}
      </Text>
    </View>
  );
}

interface CandidateGroupProps extends Pick<ReverseLookupListProps, 'onSelectWord'> {
  layout: Layout;
  selected: SelectedCandidate | null;
  entries: ReverseLookupEntry[];
  origin: ReverseOrigin;
  testID: string;
}

function CandidateGroup({ entries, origin, layout, selected, onSelectWord, testID }: CandidateGroupProps) {
  const isSelected = (entry?: ReverseLookupEntry) =>
    entry !== undefined && selected?.thai === entry.thai && selected.origin === origin;
  return (
    <View testID={testID}>
      {entries.map((entry, index) => {
        const row = { entry, isAi: origin === 'ai', onPress: () => onSelectWord(entry.thai, origin) };
        const isLast = index === entries.length - 1;
        if (layout !== 'listPane') return <SheetRow key={index} {...row} hideDivider={isLast} />;
        return (
          <ReverseLookupPaneRow
            key={index}
            {...row}
            selected={isSelected(entry)}
            // No line touches the selected row's background.
            hideDivider={isLast || isSelected(entry) || isSelected(entries[index + 1])}
          />
        );
      })}
    </View>
  );
}

interface CandidateRowProps {
  entry: ReverseLookupEntry;
  isAi: boolean;
  hideDivider: boolean;
  onPress: () => void;
}

function SheetRow({ entry, isAi, hideDivider, onPress }: CandidateRowProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      accessibilityLabel={entry.thai}
      android_ripple={{ color: surface.pressedBackground }}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 64,
        paddingHorizontal: 12,
        paddingVertical: 8,
      }}
    >
      <View style={{ flex: 1, minWidth: 0 }}>
        <CandidateWord thai={entry.thai} isAi={isAi} />
        <IpaText fontSize={13} color={surface.mutedText} textAlign="left" numberOfLines={1}>
          {entry.ipa}
        </IpaText>
      </View>
      {!!entry.translation && (
        <Text
          numberOfLines={2}
          style={{ maxWidth: '45%', fontSize: 14, textAlign: 'right', color: surface.mutedText }}
        >
          {entry.translation}
        </Text>
      )}
      {!hideDivider && <RowDivider />}
    </BareButton>
  );
}

interface ReverseLookupPaneRowProps extends CandidateRowProps {
  selected: boolean;
}

export function ReverseLookupPaneRow({
  entry,
  isAi,
  selected,
  hideDivider,
  onPress,
}: ReverseLookupPaneRowProps) {
  const { surface, isDark } = useAppTheme();
  const details = [entry.ipa, entry.translation].filter(Boolean).join(' · ');
  return (
    <BareButton
      testID={selected ? 'reverse-lookup-row-selected' : 'reverse-lookup-row'}
      accessibilityLabel={entry.thai}
      {...currentProps(selected)}
      onPress={onPress}
      style={{
        minHeight: 68,
        justifyContent: 'center',
        paddingHorizontal: 12,
        paddingVertical: 8,
        borderRadius: 16,
        backgroundColor: selected ? listRowSelectedBackground(surface, isDark) : 'transparent',
      }}
    >
      <CandidateWord thai={entry.thai} isAi={isAi} />
      {details !== '' && (
        <Text numberOfLines={2} style={{ fontSize: 13, lineHeight: 18, color: surface.mutedText }}>
          {details}
        </Text>
      )}
      {!hideDivider && <RowDivider />}
    </BareButton>
  );
}

function CandidateWord({ thai, isAi }: { thai: string; isAi: boolean }) {
  const { t } = useTranslation('dictionary');
  const { surface, isDark } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <ThaiRNText
        numberOfLines={1}
        style={{
          flexShrink: 1,
          marginLeft: -3,
          fontSize: 22,
          fontWeight: isDark ? '500' : '600',
          color: surface.text,
        }}
      >
        {thai}
      </ThaiRNText>
      {isAi && <StatusBadge label={t('translation.aiGuessBadge')} />}
    </View>
  );
}

function RowDivider() {
  return (
    <View style={{ position: 'absolute', bottom: 0, left: -4, right: -4, pointerEvents: 'none' }}>
      <GroupedRowDivider />
    </View>
  );
}

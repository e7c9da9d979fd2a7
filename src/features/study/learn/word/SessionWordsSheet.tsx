import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { ROW_GAP, ROW_MIN_HEIGHT, ROW_PADDING } from '@/ui/rows/rowStyles';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LearnSessionWord, LearnWordController } from '../types';
import { getTranslation } from './getTranslation';
import { MeaningMaskBar } from './Senses';

const MASK_WIDTH = 64;

interface SessionWordsSheetProps {
  controller: LearnWordController;
  onRevisit: (word: LearnSessionWord) => void;
}

/** The words of the set, each of which can be opened once more. */
export function SessionWordsSheet({ controller, onRevisit }: SessionWordsSheetProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const { sessionWords, currentIndex, sheet, setSheet } = controller;
  const studied = sessionWords.filter((word) => word.studied).length;
  return (
    <SheetShell
      visible={sheet === 'sessionWords'}
      onRequestClose={() => setSheet(null)}
      title={`${t('learn.sessionWords')}  ${studied} / ${sessionWords.length}`}
      testID="study-session-words-sheet"
    >
      <Text style={{ marginBottom: 8, fontSize: 13, lineHeight: 18, color: surface.mutedText }}>
        {t('learn.sessionWordsDescription')}
      </Text>
      <SheetScroll>
        {sessionWords.map((word, index) => (
          <View key={index}>
            {index > 0 && <GroupedRowDivider />}
            <SessionWordRow
              word={word}
              isCurrent={index === currentIndex}
              testID={`study-session-word-${index}`}
              onPress={() => onRevisit(word)}
            />
          </View>
        ))}
      </SheetScroll>
    </SheetShell>
  );
}

interface SessionWordRowProps {
  word: LearnSessionWord;
  isCurrent: boolean;
  onPress: () => void;
  testID: string;
}

function SessionWordRow({ word, isCurrent, onPress, testID }: SessionWordRowProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const language = useLocaleStore((state) => state.locale);
  const { entry, senseKey, studied } = word;
  const sense = entry.senses.find(({ id }) => id === senseKey);
  return (
    <PointerRowPressable
      testID={testID}
      accessibilityRole="button"
      aria-valuetext={isCurrent ? t('learn.currentTag') : undefined}
      disabled={isCurrent}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_PADDING,
        borderRadius: 12,
        backgroundColor: isCurrent ? surface.muted : undefined,
      }}
    >
      <VelmarionIcon
        name={studied ? 'check_circle' : 'circle'}
        size={20}
        color={studied ? surface.primaryAccent : surface.mutedForeground}
        accessibilityLabel=""
        style={{ flexShrink: 0 }}
      />
      <ThaiRNText style={{ fontSize: 17, color: surface.text }}>{entry.thai}</ThaiRNText>
      <IpaText textAlign="left" numberOfLines={1} color={surface.mutedText} style={{ flexShrink: 1 }}>
        {entry.ipa}
      </IpaText>
      <View style={{ flex: 1, minWidth: MASK_WIDTH, alignItems: 'flex-end' }}>
        {studied ? (
          <Text numberOfLines={1} style={{ fontSize: 14, color: surface.mutedText }}>
            {getTranslation(sense?.translations, language)}
          </Text>
        ) : (
          <MeaningMaskBar width={MASK_WIDTH} />
        )}
      </View>
    </PointerRowPressable>
  );
}

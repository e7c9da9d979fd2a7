import type { ReactNode, RefObject } from 'react';
import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { useContentAreaWidth } from '@/ui/layout/contentColumns';
import { type AnchoredPanelProps, AnchoredSurface } from '@/ui/menu/AnchoredSurface';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useBasicsMeaning } from '@/ui/thai/script/useBasicsMeaning';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { MAI_MUAN_WORDS } from '../examples/exampleWords';
import { useBasicsWordAudio } from '../examples/useBasicsWordAudio';

const POPOVER_FROM_WIDTH = 600;
/** A scroll view cuts the focus rings that stand out of it. */
const RING_ROOM = { marginHorizontal: -4, paddingHorizontal: 4 };

interface WordListSheetProps {
  visible: boolean;
  onClose: () => void;
  /** The button that opens it. */
  anchorRef: RefObject<View | null>;
}

/** The few words that are written with ใ. */
export function WordListSheet({ visible, onClose, anchorRef }: WordListSheetProps) {
  const { t } = useTranslation('basics');
  const isPopover = useContentAreaWidth() >= POPOVER_FROM_WIDTH;
  const title = t('wordList.title');
  const content = (
    <>
      <Subtitle />
      <WordGrid />
    </>
  );
  if (!isPopover) {
    return (
      <SheetShell testID="basics-maimuan-sheet" visible={visible} onRequestClose={onClose} title={title}>
        <SheetScroll showsVerticalScrollIndicator={false} style={RING_ROOM}>
          {content}
        </SheetScroll>
      </SheetShell>
    );
  }
  return (
    <AnchoredSurface
      testID="basics-maimuan-popover"
      visible={visible}
      onClose={onClose}
      anchor={{ ref: anchorRef }}
      placement="bottom-start"
    >
      {(panel) => (
        <PopoverPanel label={title} onClose={onClose} panel={panel}>
          {content}
        </PopoverPanel>
      )}
    </AnchoredSurface>
  );
}

interface PopoverPanelProps {
  label: string;
  onClose: () => void;
  panel: AnchoredPanelProps;
  children: ReactNode;
}

function PopoverPanel({ label, onClose, panel, children }: PopoverPanelProps) {
  const { surface } = useAppTheme();
  return (
    <View
      {...panel}
      testID="basics-maimuan-popover"
      role="dialog"
      accessibilityViewIsModal
      accessibilityLabel={label}
      onAccessibilityEscape={onClose}
      style={[panel.style, { width: 480, padding: 20, gap: 4 }]}
    >
      <Text accessibilityRole="header" style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>
        {label}
      </Text>
      <ScrollView showsVerticalScrollIndicator={false} style={[{ flexShrink: 1 }, RING_ROOM]}>
        {children}
      </ScrollView>
    </View>
  );
}

function Subtitle() {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <Text style={{ paddingBottom: 12, fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
      {t('wordList.subtitle')}
    </Text>
  );
}

function WordGrid() {
  const meaningOf = useBasicsMeaning();
  const { playWord } = useBasicsWordAudio();
  return (
    <View testID="basics-maimuan-grid" style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      {MAI_MUAN_WORDS.map(({ thai, meaning }) => (
        <WordCell key={thai} thai={thai} meaning={meaningOf(meaning)} onPress={() => void playWord(thai)} />
      ))}
    </View>
  );
}

interface WordCellProps {
  thai: string;
  meaning: string;
  onPress: () => void;
}

function WordCell({ thai, meaning, onPress }: WordCellProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={`basics-maimuan-${thai}`}
      accessibilityLabel={`${thai} ${meaning}`}
      onPress={onPress}
      style={{
        flexGrow: 1,
        flexBasis: '23%',
        minWidth: 0,
        minHeight: 64,
        alignItems: 'center',
        justifyContent: 'center',
        paddingHorizontal: 4,
        paddingVertical: 6,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      <ThaiRNText style={{ fontSize: 20, fontWeight: '600', color: surface.text }}>{thai}</ThaiRNText>
      <Text style={{ fontSize: 12, textAlign: 'center', color: surface.mutedText }}>{meaning}</Text>
    </BareButton>
  );
}

import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { hapticSelection } from '@/stores/haptics';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useLayoutSize } from '@/ui/layout/windowTiers';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { RowIconTile } from '@/ui/rows/RowIconTile';
import { ROW_GAP, ROW_PADDING } from '@/ui/rows/rowStyles';
import { SheetSection } from '@/ui/rows/SheetSection';
import { PAGE_SHEET_PADDING, PageSheet } from '@/ui/sheet/PageSheet';
import { PageTitle } from '@/ui/text/PageTitle';
import { Text } from '@/ui/text/Text';
import { CONSONANT_CLASS_COLORS } from '@/ui/theme/thaiColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { useFabClearance } from '@/ui/toast/toastAnchors';

import { buildPhonemeCards } from './letterCards';
import { LETTER_TRAINING_GROUPS, type LetterTrainingGroup } from './types';

const ICONS: Record<
  LetterTrainingGroup,
  { icon: VelmarionIconName; letterClass?: keyof typeof CONSONANT_CLASS_COLORS }
> = {
  random: { icon: 'shuffle' },
  'consonant-A': { icon: 'arrow_upward', letterClass: 'high' },
  'consonant-B': { icon: 'trending_flat', letterClass: 'mid' },
  'consonant-C1': { icon: 'arrow_downward', letterClass: 'low' },
  'consonant-C2': { icon: 'local_fire_department', letterClass: 'low' },
  'vowel-short': { icon: 'bolt' },
  'vowel-long': { icon: 'waves' },
  'vowel-diphthong': { icon: 'swap_horiz' },
};

export function LetterGroupPicker({ onPick }: { onPick: (group: LetterTrainingGroup) => void }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  const column = useColumnScrollStyles();
  const isPhone = useLayoutSize().tier === 'compact';
  const roomBelow = useFabClearance('letter-training', isPhone ? PAGE_SHEET_PADDING + bottom : 0);
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={[{ flex: 1, backgroundColor: surface.appBackground }, column.style]}
      contentContainerStyle={[
        { flexGrow: 1, paddingTop: 8, paddingBottom: isPhone ? 0 : roomBelow },
        column.contentContainerStyle,
      ]}
    >
      <View style={{ gap: 8, marginHorizontal: 20, marginBottom: 24 }}>
        <PageTitle level={2}>{t('letterTraining.groupSelectTitle')}</PageTitle>
        <Text style={{ fontSize: 15, lineHeight: 22, color: surface.mutedText }}>
          {t('letterTraining.groupSelectTip')}
        </Text>
      </View>
      <PageSheet testID="letter-training-groups" style={isPhone && { flexGrow: 1, paddingBottom: roomBelow }}>
        <SheetSection>
          {LETTER_TRAINING_GROUPS.map((group) => (
            <GroupRow key={group} group={group} onPress={() => onPick(group)} />
          ))}
        </SheetSection>
      </PageSheet>
    </ScrollView>
  );
}

function GroupRow({ group, onPress }: { group: LetterTrainingGroup; onPress: () => void }) {
  const { t } = useTranslation('games');
  const { surface, isDark } = useAppTheme();
  const { icon, letterClass } = ICONS[group];
  const classColor = letterClass && CONSONANT_CLASS_COLORS[letterClass];
  const title = t(`letterTraining.groups.${group}`);
  const subtitle =
    group === 'random'
      ? t('letterTraining.groupRandomDesc')
      : t('letterTraining.groupCount', { count: buildPhonemeCards(group).length });
  return (
    <PointerRowPressable
      testID={`letter-training-group-${group}`}
      accessibilityRole="button"
      accessibilityLabel={`${title}, ${subtitle}`}
      onPress={() => {
        hapticSelection();
        onPress();
      }}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        minHeight: 56,
        paddingHorizontal: ROW_PADDING,
        paddingVertical: 10,
      }}
    >
      <RowIconTile icon={icon} color={isDark ? classColor?.darkHex : classColor?.hex} />
      <View style={{ flex: 1, minWidth: 0 }}>
        <Text style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>{title}</Text>
        <Text style={{ fontSize: 13, color: surface.mutedText }}>{subtitle}</Text>
      </View>
      <VelmarionIcon
        name="chevron_right"
        size={20}
        color={surface.icon}
        accessibilityLabel=""
        style={{ opacity: 0.5 }}
      />
    </PointerRowPressable>
  );
}

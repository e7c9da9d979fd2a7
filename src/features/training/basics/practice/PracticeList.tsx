import { Fragment } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { navigateTo } from '@/shell/routing/navigateTo';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { RowIconTile } from '@/ui/rows/RowIconTile';
import { ROW_GAP, ROW_MIN_HEIGHT } from '@/ui/rows/rowStyles';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DRILL_KIND_GROUPS, drillGroupContrast } from '../drill/drillGroups';
import type { DrillKind } from '../drill/types';
import { SectionTitle } from '../reference/SectionTitle';
import {
  type DrillRowData,
  type LinkRowData,
  PRACTICE_SECTIONS,
  type PracticeRowData,
} from './practiceSections';

interface PracticeListProps {
  onStartDrill: (kind: DrillKind) => void;
}

/** Every way to practise the script. */
export function PracticeList({ onStartDrill }: PracticeListProps) {
  const { t } = useTranslation('basics');
  const isOffered = (row: PracticeRowData) => !('drill' in row) || DRILL_KIND_GROUPS[row.drill].length > 0;
  return (
    <View testID="basics-practice-list" style={{ gap: 8 }}>
      {PRACTICE_SECTIONS.map(({ key, rows }, index) => (
        <Fragment key={key}>
          {index > 0 && <GroupedRowDivider />}
          <View style={{ paddingTop: 8 }}>
            <SectionTitle>{t(`practice.groups.${key}`)}</SectionTitle>
          </View>
          {/* The rows' own padding lines them up with the title. */}
          <View style={{ marginHorizontal: -ROW_INSET }}>
            {[...rows]
              .filter(isOffered)
              .map((row) =>
                'drill' in row ? (
                  <DrillRow key={row.key} row={row} onPress={() => onStartDrill(row.drill)} />
                ) : (
                  <LinkRow key={row.key} row={row} />
                ),
              )}
          </View>
        </Fragment>
      ))}
    </View>
  );
}

function DrillRow({ row, onPress }: { row: DrillRowData; onPress: () => void }) {
  const { t } = useTranslation('basics');
  const subtitle =
    'listsContrasts' in row
      ? DRILL_KIND_GROUPS[row.drill]
          .map((group) => drillGroupContrast(group).join(' / '))
          .join(t('practice.listSeparator'))
      : t(`practice.items.${row.key}.subtitle`);
  return (
    <PracticeRow
      name={row.key}
      icon={row.icon}
      title={t(`practice.items.${row.key}.title`)}
      subtitle={subtitle}
      badge={t('practice.new')}
      onPress={onPress}
    />
  );
}

function LinkRow({ row: { key, icon, route } }: { row: LinkRowData }) {
  const { t } = useTranslation('explore');
  const isGame = key === 'consonant2048';
  return (
    <PracticeRow
      name={key}
      icon={icon}
      title={t(isGame ? `groups.games.items.${key}.name` : `groups.training.items.${key}.name`)}
      subtitle={isGame ? t(`groups.games.items.${key}.description`) : undefined}
      onPress={() => navigateTo(route)}
    />
  );
}

const ROW_INSET = 8;

interface PracticeRowProps {
  name: string;
  icon: VelmarionIconName;
  title: string;
  subtitle?: string;
  badge?: string;
  onPress: () => void;
}

function PracticeRow({ name, icon, title, subtitle, badge, onPress }: PracticeRowProps) {
  const { surface } = useAppTheme();
  return (
    <PointerRowPressable
      testID={`basics-practice-${name}`}
      accessibilityRole="button"
      accessibilityLabel={[title, badge, subtitle].filter(Boolean).join('，')}
      stateLayer={surface.text}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_INSET,
        paddingVertical: 6,
        borderRadius: 16,
      }}
    >
      <RowIconTile icon={icon} />
      <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 16, color: surface.text }}>
            {title}
          </Text>
          {!!badge && <StatusBadge label={badge} />}
        </View>
        {!!subtitle && <Text style={{ fontSize: 13, color: surface.mutedText }}>{subtitle}</Text>}
      </View>
      <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
    </PointerRowPressable>
  );
}

import { Fragment } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { navigateTo } from '@/shell/routing/navigateTo';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { EntryRow } from '@/ui/rows/EntryRow';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { ROW_MIN_HEIGHT } from '@/ui/rows/rowStyles';

import { DRILL_KIND_GROUPS, drillGroupContrast } from '../drill/drillGroups';
import type { DrillKind } from '../drill/types';
import { SectionTitle } from '../widgets/SectionTitle';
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
  const listsSounds = 'listsContrasts' in row;
  const subtitle = listsSounds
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
      // In others "ʉʉ" looks crossed out.
      subtitleFont={listsSounds ? 'GentiumPlus' : undefined}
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
  subtitleFont?: string;
  badge?: string;
  onPress: () => void;
}

function PracticeRow({ name, title, subtitle, badge, ...row }: PracticeRowProps) {
  return (
    <EntryRow
      {...row}
      testID={`basics-practice-${name}`}
      title={title}
      subtitle={subtitle}
      badge={badge}
      accessibilityLabel={[title, badge, subtitle].filter(Boolean).join('，')}
      style={{ minHeight: ROW_MIN_HEIGHT, paddingHorizontal: ROW_INSET, paddingVertical: 6 }}
    />
  );
}

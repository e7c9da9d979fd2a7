/** The parts of the explore tab, which each window arranges in its way. */
import { useRouter } from 'expo-router';
import { Fragment } from 'react';
import { View } from 'react-native';

import { preloadConversationChat } from '@/features/tutor/shell/preloadConversationChat';
import { useTranslation } from '@/locales/i18n';
import { navigateTo } from '@/shell/routing/navigateTo';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { StatusBadge } from '@/ui/rows/StatusBadge';

import { BasicsEntryRow } from '../BasicsEntryRow';
import { AiToolCard, AiToolRow } from './AiTools';
import { EntryTileGrid } from './EntryTileGrid';
import { AI_TOOLS, GAMES, MORE_LINKS } from './exploreEntries';
import { SectionHeading } from './SectionHeading';

export function BasicsSection() {
  const { t } = useTranslation('dashboard');
  return (
    <View>
      <SectionHeading title={t('practice.basics')} />
      <BasicsEntryRow source="explore" />
    </View>
  );
}

/** Rows in narrow windows, else cards side by side. */
export function AiToolsSection({ variant }: { variant: 'rows' | 'cards' }) {
  const { t } = useTranslation('explore');
  const tools = AI_TOOLS.map(({ icon, name, route }) => ({
    icon,
    title: t(`groups.aiTools.items.${name}.name`),
    subtitle: t(`groups.aiTools.items.${name}.description`),
    cta: t(`groups.aiTools.items.${name}.cta`),
    onPress: () => navigateTo(route),
    onPressIn: name === 'tutor' ? () => void preloadConversationChat().catch(() => {}) : undefined,
  }));
  return (
    <View>
      <SectionHeading
        title={t('groups.aiTools.title')}
        trailing={<StatusBadge label="BETA" testID="explore-ai-tools-beta" />}
      />
      {variant === 'cards' ? (
        <View testID="explore-ai-cards" style={{ flexDirection: 'row', gap: 20 }}>
          {tools.map((tool) => (
            <AiToolCard key={tool.title} {...tool} />
          ))}
        </View>
      ) : (
        tools.map(({ cta: _cta, ...tool }, index) => (
          <Fragment key={tool.title}>
            {index > 0 && <GroupedRowDivider />}
            <AiToolRow {...tool} />
          </Fragment>
        ))
      )}
    </View>
  );
}

export function GamesSection({ columns }: { columns: number }) {
  const { t } = useTranslation('explore');
  const router = useRouter();
  return (
    <View>
      <SectionHeading
        title={t('groups.games.title')}
        testID="explore-games-heading"
        onPress={() => router.push('/games')}
      />
      <EntryTileGrid
        testID="explore-games-grid"
        columns={columns}
        items={GAMES.map(({ name, route, ...game }) => ({
          ...game,
          key: route,
          label: t(`groups.games.items.${name}.name`),
          onPress: () => navigateTo(route),
          testID: `explore-games-${route.split('/').at(-1)}`,
        }))}
      />
    </View>
  );
}

export function MoreSection({ variant }: { variant: 'tile' | 'row' }) {
  const { t } = useTranslation('explore');
  return (
    <View>
      <SectionHeading title={t('groups.more.title')} />
      <EntryTileGrid
        testID="explore-more-grid"
        columns={3}
        variant={variant}
        items={MORE_LINKS.map(({ icon, name, route }) => ({
          key: route,
          icon,
          label: t(`groups.more.items.${name}.name`),
          onPress: () => navigateTo(route),
        }))}
      />
    </View>
  );
}

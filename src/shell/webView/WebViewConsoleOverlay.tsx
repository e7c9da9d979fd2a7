import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { copyText } from '@/platform/clipboard/clipboard';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { PALETTE } from '@/ui/theme/palette';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ConsoleLevel, WebViewConsoleEntry } from './consoleLog';

// For developers only, so its few words stand here and not in the text tables.

const LEVEL_COLORS: Record<ConsoleLevel, string> = {
  log: PALETTE.HEX_A1A1AA,
  debug: PALETTE.HEX_71717A,
  info: PALETTE.HEX_0EA5E9,
  warn: PALETTE.HEX_FACC15,
  error: PALETTE.HEX_F87171,
};

const FILTERS = ['all', 'log', 'warn', 'error'] as const;
type Filter = (typeof FILTERS)[number];

export function formatTimestamp(ts: number): string {
  const time = new Date(ts);
  return [time.getHours(), time.getMinutes(), time.getSeconds()]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}

function toPlainLine({ ts, level, source, text }: WebViewConsoleEntry): string {
  return `[${formatTimestamp(ts)}] [${level}]${source === 'native' ? ' [native]' : ''} ${text}`;
}

interface OverlayProps {
  entries: WebViewConsoleEntry[];
  onClear: () => void;
}

export function WebViewConsoleOverlay({ entries, onClear }: OverlayProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [filter, setFilter] = useState<Filter>('all');
  const [seenCount, setSeenCount] = useState(0);
  if (isOpen) {
    return (
      <ConsolePanel
        entries={entries}
        filter={filter}
        onFilter={setFilter}
        onClear={onClear}
        onClose={() => setIsOpen(false)}
      />
    );
  }
  return (
    <ConsoleChip
      entries={entries}
      seenCount={seenCount}
      onPress={() => {
        setIsOpen(true);
        setSeenCount(entries.length);
      }}
    />
  );
}

interface ChipProps {
  entries: WebViewConsoleEntry[];
  seenCount: number;
  onPress: () => void;
}

function ConsoleChip({ entries, seenCount, onPress }: ChipProps) {
  const unseen = Math.max(0, entries.length - seenCount);
  const hasUnseenError = entries.slice(seenCount).some(({ level }) => level === 'error');
  return (
    <Pressable
      testID="webview-console-chip"
      accessibilityRole="button"
      accessibilityLabel={`Open WebView console (${entries.length} entries)`}
      onPress={onPress}
      style={[
        styles.chip,
        { backgroundColor: hasUnseenError ? PALETTE.HEX_7F1D1D : hexToRgba(PALETTE.HEX_000, 0.7) },
      ]}
    >
      <VelmarionIcon name="terminal" size={16} color={PALETTE.HEX_FFFFFF} accessibilityLabel="" />
      <Text style={{ fontSize: 12, color: PALETTE.HEX_FFFFFF }}>console</Text>
      {unseen > 0 && (
        <View
          style={[
            styles.badge,
            { backgroundColor: hasUnseenError ? PALETTE.HEX_F87171 : PALETTE.HEX_0EA5E9 },
          ]}
        >
          <Text style={{ fontSize: 11, fontWeight: '600', color: PALETTE.HEX_FFFFFF }}>
            {unseen > 99 ? '99+' : unseen}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

interface PanelProps extends OverlayProps {
  filter: Filter;
  onFilter: (filter: Filter) => void;
  onClose: () => void;
}

function ConsolePanel({ entries, filter, onFilter, onClear, onClose }: PanelProps) {
  const { surface } = useAppTheme();
  const shown = entries.filter(({ level }) => filter === 'all' || level === filter);
  return (
    <View
      testID="webview-console-panel"
      style={[styles.panel, { backgroundColor: surface.appBackground, borderColor: surface.border }]}
    >
      <View style={styles.toolbar}>
        <Text style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>WebView Console</Text>
        <Text style={{ flex: 1, fontSize: 12, color: surface.mutedText }}>{entries.length}</Text>
        <ToolButton
          icon="content_copy"
          label="Copy"
          onPress={() => void copyText(shown.map(toPlainLine).join('\n'))}
        />
        <ToolButton icon="delete_outline" label="Clear" onPress={onClear} />
        <ToolButton icon="close" label="Close" onPress={onClose} />
      </View>
      <View style={styles.filters}>
        {FILTERS.map((name) => (
          <FilterPill key={name} name={name} selected={name === filter} onPress={() => onFilter(name)} />
        ))}
      </View>
      <ScrollView style={{ flex: 1 }} contentContainerStyle={{ padding: 8 }}>
        {shown.length === 0 && <Text style={{ fontSize: 12, color: surface.mutedText }}>(no entries)</Text>}
        {shown.map((entry) => (
          <ConsoleRow key={entry.id} entry={entry} />
        ))}
      </ScrollView>
    </View>
  );
}

interface ToolButtonProps {
  icon: VelmarionIconName;
  label: string;
  onPress: () => void;
}

function ToolButton({ icon, label, onPress }: ToolButtonProps) {
  const { surface } = useAppTheme();
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={label} hitSlop={8} onPress={onPress}>
      <VelmarionIcon name={icon} size={18} color={surface.icon} accessibilityLabel="" />
    </Pressable>
  );
}

function FilterPill({ name, selected, onPress }: { name: Filter; selected: boolean; onPress: () => void }) {
  const { surface } = useAppTheme();
  return (
    <Pressable
      accessibilityRole="button"
      {...chosenProps(selected)}
      onPress={onPress}
      style={[styles.pill, { backgroundColor: selected ? surface.primaryAccent : surface.muted }]}
    >
      <Text style={{ fontSize: 12, color: selected ? surface.primaryAccentForeground : surface.mutedText }}>
        {name}
      </Text>
    </Pressable>
  );
}

function ConsoleRow({ entry }: { entry: WebViewConsoleEntry }) {
  const { surface } = useAppTheme();
  return (
    <Text selectable style={[styles.row, { color: surface.text }]}>
      {formatTimestamp(entry.ts)}{' '}
      <Text style={[styles.row, { color: LEVEL_COLORS[entry.level] }]}>
        {entry.source === 'native' ? `${entry.level}·app` : entry.level}
      </Text>{' '}
      {entry.text}
    </Text>
  );
}

const styles = StyleSheet.create({
  chip: {
    position: 'absolute',
    right: 12,
    bottom: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 999,
  },
  badge: { minWidth: 18, paddingHorizontal: 5, borderRadius: 999, alignItems: 'center' },
  panel: {
    position: 'absolute',
    left: 8,
    right: 8,
    bottom: 8,
    height: '40%',
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
  },
  toolbar: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12, paddingTop: 10 },
  filters: { flexDirection: 'row', gap: 6, paddingHorizontal: 12, paddingVertical: 8 },
  pill: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 999 },
  row: { fontFamily: 'monospace', fontSize: 11, lineHeight: 16 },
});

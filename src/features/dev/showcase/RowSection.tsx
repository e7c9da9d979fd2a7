import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { GroupedRowDivider, groupedRowStyle } from '@/ui/rows/groupedRows';
import { appCardStyle, AppSwitch, SettingsRow, SettingsRowInlineButton } from '@/ui/rows/SettingsRow';
import { SettingItem, SheetSection } from '@/ui/rows/SheetSection';
import { formatUnreadCount, StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Section } from './Section';

export function RowSection() {
  return (
    <>
      <Section title="Settings rows">
        <Card>
          <SettingsRows />
        </Card>
      </Section>
      <Section title="Grouped list and badges">
        <GroupedList />
        <Badges />
      </Section>
    </>
  );
}

function Card({ children }: { children: ReactNode }) {
  const { surface, isDark } = useAppTheme();
  return (
    <View style={[appCardStyle(surface, isDark, 'default', 24), { paddingVertical: 8 }]}>{children}</View>
  );
}

function SettingsRows() {
  const [vibrate, setVibrate] = useState(true);
  const [speed, setSpeed] = useState<'slow' | 'normal'>('normal');
  const [opened, setOpened] = useState('nothing yet');
  return (
    <>
      <SheetSection
        title="Learning"
        description={`The last row that was pressed: ${opened}`}
        trailing={<StatusBadge label="NEW" />}
      >
        <SettingsRow
          icon="language"
          title="Language"
          value="English"
          trailing="chevron"
          testID="v3-showcase-row-language"
          onPress={() => setOpened('language')}
        />
        <SettingsRow
          icon="notifications"
          title="Vibration"
          subtitle="A short buzz with each answer, stronger when it was right"
          trailing="switch"
          switchProps={{ value: vibrate, onValueChange: setVibrate, testID: 'v3-showcase-row-switch' }}
        />
        <SettingsRow
          icon="volume_up"
          title="Speed"
          testID="v3-showcase-row-speed"
          segmented={{
            width: 200,
            node: (
              <M3SegmentedControl
                value={speed}
                onChange={setSpeed}
                options={[
                  { value: 'slow', label: 'Slow' },
                  { value: 'normal', label: 'Normal' },
                ]}
              />
            ),
          }}
        />
        <SettingsRow
          icon="folder"
          title="Words for the market"
          subtitle="24 words"
          selected
          testID="v3-showcase-row-actions"
          onPress={() => setOpened('word list')}
          actions={<RowAction onPress={() => setOpened('the edit button of the word list')} />}
        />
        <SettingsRow icon="download" title="Audio files" trailing="value" value="12.4 MB" />
        <SettingsRow icon="lock" title="Not open yet" trailing="switch" disabled onPress={() => {}} />
      </SheetSection>
      <SettingItem
        label="Show transcription"
        description="Below each Thai word"
        control={<AppSwitch accessibilityLabel="Show transcription" value={!vibrate} />}
      />
    </>
  );
}

function RowAction({ onPress }: { onPress: () => void }) {
  const { surface } = useAppTheme();
  return (
    <SettingsRowInlineButton
      testID="v3-showcase-row-edit"
      accessibilityLabel="Edit"
      onPress={onPress}
      style={{ width: 36, height: 36, alignItems: 'center', justifyContent: 'center' }}
    >
      <VelmarionIcon name="edit" size={20} color={surface.mutedText} />
    </SettingsRowInlineButton>
  );
}

const LIST = ['Greetings', 'At the market', 'On the way'];

function GroupedList() {
  const { surface, isDark } = useAppTheme();
  return (
    <View>
      {LIST.map((label, index) => (
        <View
          key={label}
          style={[groupedRowStyle({ index, count: LIST.length, surface, isDark }), { padding: 16 }]}
        >
          {index > 0 && <GroupedRowDivider overlay />}
          <Text style={{ fontSize: 16, color: surface.text }}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

function Badges() {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 }}>
      <Text style={{ fontSize: 16, color: surface.text }}>Speaking practice</Text>
      <StatusBadge label="NEW" testID="v3-showcase-badge" />
      <StatusBadge filled label={formatUnreadCount(3)} />
      <StatusBadge filled label={formatUnreadCount(120)} />
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 8,
          height: 36,
          paddingHorizontal: 16,
          borderRadius: 999,
          backgroundColor: surface.text,
        }}
      >
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.appBackground }}>New course</Text>
        <StatusBadge label="BETA" inverted testID="v3-showcase-badge-inverted" />
      </View>
    </View>
  );
}

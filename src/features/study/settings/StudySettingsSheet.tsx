import { Fragment } from 'react';
import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { StudySettingsFlags } from '@/shell/slots';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredSurface, type MenuAnchor } from '@/ui/menu/AnchoredSurface';
import { AppSwitch } from '@/ui/rows/AppSwitch';
import { ROW_MIN_HEIGHT, ROW_PADDING } from '@/ui/rows/rowStyles';
import { SettingItem, SheetSection } from '@/ui/rows/SheetSection';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type ChoiceSetting, type StudySetting, useStudySettingsSections } from './useStudySettingsSections';

const POPOVER_WIDTH = 360;
const POPOVER_PADDING = 16;

interface StudySettingsSheetProps extends StudySettingsFlags {
  visible: boolean;
  onClose: () => void;
  /** Opens beside it where the window is wide enough. */
  anchor?: MenuAnchor;
}

export function StudySettingsSheet({ visible, onClose, anchor, ...flags }: StudySettingsSheetProps) {
  const { t } = useTranslation('study');
  const { tier } = useWindowSize();
  if (anchor && tier !== 'compact') {
    return (
      <AnchoredSurface
        visible={visible}
        onClose={onClose}
        anchor={anchor}
        placement="bottom-end"
        fitBelowAnchor
        testID="study-settings"
      >
        {({ style, ...panel }) => (
          <View
            {...panel}
            testID="study-settings"
            role="dialog"
            accessibilityLabel={t('settings.title')}
            onAccessibilityEscape={onClose}
            style={[style, { width: POPOVER_WIDTH, padding: POPOVER_PADDING }]}
          >
            <PopoverHeader onClose={onClose} />
            <ScrollView style={{ flexShrink: 1, marginHorizontal: -POPOVER_PADDING }}>
              <Sections {...flags} />
            </ScrollView>
          </View>
        )}
      </AnchoredSurface>
    );
  }
  return (
    <SheetShell
      visible={visible}
      onRequestClose={onClose}
      title={t('settings.title')}
      testID="study-settings"
    >
      <Description />
      {/* The rows' own padding lines them up with the title. */}
      <SheetScroll maxHeightShare={0.7} style={{ marginHorizontal: -ROW_PADDING }}>
        <Sections {...flags} />
      </SheetScroll>
    </SheetShell>
  );
}

function Description() {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  return <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('settings.description')}</Text>;
}

function PopoverHeader({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation(['study', 'common']);
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingBottom: 8 }}>
      <View style={{ flex: 1, gap: 4 }}>
        <Text accessibilityRole="header" style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>
          {t('settings.title')}
        </Text>
        <Description />
      </View>
      <RoundButton size={28} hitSlop={8} accessibilityLabel={t('common:close')} onPress={onClose}>
        <VelmarionIcon name="close" size={24} color={surface.mutedText} accessibilityLabel="" />
      </RoundButton>
    </View>
  );
}

function Sections(flags: StudySettingsFlags) {
  return useStudySettingsSections(flags).map(({ key, title, description, items }, index) => (
    <Fragment key={key}>
      {index > 0 && (
        <View style={{ marginHorizontal: ROW_PADDING, marginVertical: 8 }}>
          <Hairline />
        </View>
      )}
      <SheetSection title={title} description={description}>
        {items.map((item) => (
          <Setting key={item.key} setting={item} />
        ))}
      </SheetSection>
    </Fragment>
  ));
}

function Setting({ setting }: { setting: StudySetting }) {
  if (setting.kind === 'choice') return <Choice setting={setting} />;
  const { key, label, description, value, onToggle, disabled } = setting;
  return (
    <SettingItem
      label={label}
      description={description}
      control={
        <AppSwitch
          testID={`study-settings-${key}`}
          accessibilityLabel={label}
          value={value}
          onValueChange={onToggle}
          disabled={disabled}
        />
      }
    />
  );
}

function Choice({ setting }: { setting: ChoiceSetting }) {
  const { key, label, description, value, options, onSelect } = setting;
  const { surface } = useAppTheme();
  return (
    <View
      testID={`study-settings-${key}`}
      style={{ gap: 8, minHeight: ROW_MIN_HEIGHT, paddingHorizontal: ROW_PADDING, paddingVertical: 8 }}
    >
      <View style={{ gap: 2 }}>
        <Text style={{ fontSize: 14, fontWeight: '500', color: surface.text }}>{label}</Text>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>{description}</Text>
      </View>
      <M3SegmentedControl
        value={value}
        onChange={onSelect}
        options={options.map((option) => ({ ...option, testID: `study-settings-${key}-${option.value}` }))}
      />
    </View>
  );
}

import { type ReactNode, type RefObject } from 'react';
import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { type AnchoredPanelProps, AnchoredSurface } from '@/ui/menu/AnchoredSurface';
import { AppSwitch } from '@/ui/rows/AppSwitch';
import { ROW_MIN_HEIGHT, ROW_PADDING } from '@/ui/rows/rowStyles';
import { SettingItem, SheetSection } from '@/ui/rows/SheetSection';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useListenSettingsStore } from '../listenSettingsStore';
import {
  isLastThaiToggle,
  LISTEN_GAPS,
  LISTEN_ORDERS,
  LISTEN_RATES,
  LISTEN_REPEATS,
  type ListenSettings,
} from '../settings';

export const LISTEN_POPOVER_WIDTH = 360;
const POPOVER_PADDING = 16;

const PARTS = ['playWord', 'playMeaning', 'playExample', 'playTranslation'] as const;
const SLEEP_MINUTES = [15, 30, 60];

interface ListenSettingsSheetProps {
  visible: boolean;
  onClose: () => void;
  /** Opens under it where the window is wide enough. */
  anchor?: RefObject<View | null>;
}

/** Every change counts at once: from the next word on it is heard. */
export function ListenSettingsSheet({ visible, onClose, anchor }: ListenSettingsSheetProps) {
  const { t } = useTranslation('listen');
  const { tier } = useWindowSize();
  if (anchor && tier !== 'compact') {
    return (
      <AnchoredSurface
        visible={visible}
        onClose={onClose}
        anchor={{ ref: anchor }}
        fitBelowAnchor
        testID="listen-settings-popover"
      >
        {(panel) => (
          <PopoverPanel {...panel} label={t('settings.title')} onClose={onClose}>
            <ScrollView
              showsVerticalScrollIndicator={false}
              style={{ flexShrink: 1, marginHorizontal: -POPOVER_PADDING }}
            >
              <Sections />
            </ScrollView>
          </PopoverPanel>
        )}
      </AnchoredSurface>
    );
  }
  return (
    <SheetShell
      visible={visible}
      onRequestClose={onClose}
      title={t('settings.title')}
      testID="listen-settings-sheet"
    >
      {/* The rows' own padding lines them up with the title. */}
      <SheetScroll
        maxHeightShare={0.7}
        showsVerticalScrollIndicator={false}
        style={{ marginHorizontal: -ROW_PADDING }}
      >
        <Sections />
      </SheetScroll>
    </SheetShell>
  );
}

interface PopoverPanelProps extends AnchoredPanelProps {
  label: string;
  onClose: () => void;
  children: ReactNode;
}

export function PopoverPanel({ label, onClose, children, style, ...panel }: PopoverPanelProps) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View
      {...panel}
      testID="listen-settings-popover"
      role="dialog"
      accessibilityViewIsModal
      accessibilityLabel={label}
      onAccessibilityEscape={onClose}
      style={[style, { width: LISTEN_POPOVER_WIDTH, padding: POPOVER_PADDING }]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 8 }}>
        <Text
          accessibilityRole="header"
          style={{ flex: 1, fontSize: 18, fontWeight: '600', color: surface.text }}
        >
          {label}
        </Text>
        <RoundButton size={28} hitSlop={8} accessibilityLabel={t('close')} onPress={onClose}>
          <VelmarionIcon name="close" size={24} color={surface.mutedText} accessibilityLabel="" />
        </RoundButton>
      </View>
      {children}
    </View>
  );
}

function Sections() {
  const { t } = useTranslation('listen');
  const { settings, sleepTimer, updateSettings, setSleepTimer } = useListenSettingsStore();
  return (
    <>
      <SheetSection title={t('settings.content')}>
        {PARTS.map((part) => (
          <PartSwitch key={part} part={part} settings={settings} />
        ))}
      </SheetSection>
      <View style={{ marginHorizontal: ROW_PADDING, marginVertical: 8 }}>
        <Hairline />
      </View>
      <SheetSection title={t('settings.pace')}>
        <Choice
          name="order"
          label={t('settings.order')}
          value={settings.order}
          options={LISTEN_ORDERS}
          labelOf={(order) =>
            t(order === 'thaiFirst' ? 'settings.orderThaiFirst' : 'settings.orderMeaningFirst')
          }
          onChoose={(order) => updateSettings({ order })}
        />
        <SettingItem
          label={t('settings.repeat')}
          description={t('settings.repeatHint')}
          control={
            <Stepper
              value={settings.repeat}
              min={1}
              max={LISTEN_REPEATS.length}
              decreaseLabel={t('settings.repeatDecrease')}
              increaseLabel={t('settings.repeatIncrease')}
              onChange={(repeat) => updateSettings({ repeat: repeat as ListenSettings['repeat'] })}
            />
          }
        />
        {(['wordRate', 'exampleRate'] as const).map((name) => (
          <Choice
            key={name}
            name={name}
            label={t(`settings.${name}`)}
            value={settings[name]}
            options={LISTEN_RATES}
            labelOf={(rate) => (rate === 0.65 ? '0.65' : rate.toFixed(1))}
            onChoose={(rate) => updateSettings({ [name]: rate })}
          />
        ))}
        <Choice
          name="gap"
          label={t('settings.gap')}
          value={settings.gap}
          options={LISTEN_GAPS}
          labelOf={(gap) =>
            ({ short: t('settings.gapShort'), medium: t('settings.gapMedium'), long: t('settings.gapLong') })[
              gap
            ]
          }
          onChoose={(gap) => updateSettings({ gap })}
        />
        <Choice
          name="sleep"
          label={t('settings.sleep')}
          value={sleepTimer}
          options={['off', ...SLEEP_MINUTES] as const}
          labelOf={(minutes) => (minutes === 'off' ? t('settings.sleepOff') : String(minutes))}
          onChoose={setSleepTimer}
        />
      </SheetSection>
    </>
  );
}

function PartSwitch({ part, settings }: { part: (typeof PARTS)[number]; settings: ListenSettings }) {
  const { t } = useTranslation('listen');
  const isLastThai = (part === 'playWord' || part === 'playExample') && isLastThaiToggle(settings, part);
  const label = t(`settings.${part}`);
  return (
    <SettingItem
      label={label}
      description={isLastThai ? t('settings.lastThaiHint') : undefined}
      control={
        <AppSwitch
          testID={`listen-setting-${part}`}
          accessibilityLabel={label}
          value={settings[part]}
          disabled={isLastThai}
          onValueChange={(value) => useListenSettingsStore.getState().updateSettings({ [part]: value })}
        />
      }
    />
  );
}

interface ChoiceProps<Value extends string | number> {
  name: string;
  label: string;
  value: Value;
  options: readonly Value[];
  labelOf: (option: Value) => string;
  onChoose: (option: Value) => void;
}

function Choice<Value extends string | number>({
  name,
  label,
  value,
  options,
  labelOf,
  onChoose,
}: ChoiceProps<Value>) {
  const { surface } = useAppTheme();
  const testID = `listen-setting-${name}`;
  return (
    <View
      testID={testID}
      style={{ gap: 12, minHeight: ROW_MIN_HEIGHT, paddingHorizontal: ROW_PADDING, paddingVertical: 8 }}
    >
      <Text style={{ fontSize: 14, fontWeight: '500', color: surface.text }}>{label}</Text>
      <M3SegmentedControl
        label={label}
        value={String(value)}
        onChange={(chosen) => onChoose(options.find((option) => String(option) === chosen)!)}
        options={options.map((option) => ({
          value: String(option),
          label: labelOf(option),
          testID: `${testID}-${option}`,
        }))}
      />
    </View>
  );
}

interface StepperProps {
  value: number;
  min: number;
  max: number;
  decreaseLabel: string;
  increaseLabel: string;
  onChange: (value: number) => void;
}

export function Stepper({ value, min, max, decreaseLabel, increaseLabel, onChange }: StepperProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <StepButton
        testID="listen-setting-repeat-minus"
        icon="remove"
        label={decreaseLabel}
        disabled={value <= min}
        onPress={() => onChange(value - 1)}
      />
      <Text
        testID="listen-setting-repeat-value"
        accessibilityLiveRegion="polite"
        style={{
          minWidth: 20,
          textAlign: 'center',
          fontSize: 16,
          fontWeight: '600',
          fontVariant: ['tabular-nums'],
          color: surface.text,
        }}
      >
        {value}
      </Text>
      <StepButton
        testID="listen-setting-repeat-plus"
        icon="add"
        label={increaseLabel}
        disabled={value >= max}
        onPress={() => onChange(value + 1)}
      />
    </View>
  );
}

interface StepButtonProps {
  icon: 'remove' | 'add';
  label: string;
  disabled: boolean;
  onPress: () => void;
  testID: string;
}

function StepButton({ icon, label, disabled, onPress, testID }: StepButtonProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={4}
      onPress={onPress}
      style={{
        width: 36,
        height: 36,
        borderRadius: 18,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.muted,
        opacity: disabled ? 0.4 : 1,
      }}
    >
      <VelmarionIcon name={icon} size={18} color={surface.text} accessibilityLabel="" />
    </BareButton>
  );
}

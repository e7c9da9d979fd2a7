import { useTranslation } from '@/locales/i18n';
import type { DisplayLocale } from '@/locales/localeStore';
import { isCnRegion } from '@/platform/appRegion';
import { useUiStore } from '@/stores/uiStore';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import type { ThemeMode } from '@/ui/theme/themeStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { SettingsData } from '../types';
import { ChoiceRow } from '../widgets/ChoiceRow';

type GeneralSettingsSectionsProps = Pick<
  SettingsData,
  | 'haptic'
  | 'onHapticChange'
  | 'displayLocale'
  | 'onLocaleChange'
  | 'persistedThemeMode'
  | 'onThemeChange'
  | 'globalFontStyle'
> & { onOpenThaiFont: () => void };

export function GeneralSettingsSections({
  displayLocale,
  onLocaleChange,
  haptic,
  onHapticChange,
  ...appearance
}: GeneralSettingsSectionsProps) {
  return (
    <>
      <LanguageSection displayLocale={displayLocale} onLocaleChange={onLocaleChange} />
      <AppearanceSection {...appearance} />
      <InteractionSection haptic={haptic} onHapticChange={onHapticChange} />
    </>
  );
}

/** Each by its own name. */
const LANGUAGES: { value: DisplayLocale; label: string }[] = [
  { value: 'zh', label: '简体中文' },
  { value: 'zh-Hant', label: '繁體中文' },
  { value: 'en', label: 'English' },
];

function LanguageSection({
  displayLocale,
  onLocaleChange,
}: Pick<SettingsData, 'displayLocale' | 'onLocaleChange'>) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const offered = LANGUAGES.filter(({ value }) => value !== 'zh-Hant' || !isCnRegion());
  return (
    <SheetSection title={t('sections.language')} testID="settings-language-card">
      {offered.map(({ value, label }) => (
        <ChoiceRow
          key={value}
          testID={`settings-locale-option-${value}`}
          selected={value === displayLocale}
          onPress={() => void onLocaleChange(value)}
        >
          <Text numberOfLines={1} style={{ flex: 1, fontSize: 16, color: surface.text }}>
            {label}
          </Text>
        </ChoiceRow>
      ))}
    </SheetSection>
  );
}

const THEME_MODES: ThemeMode[] = ['light', 'dark', 'system'];

function AppearanceSection({
  persistedThemeMode,
  onThemeChange,
  globalFontStyle,
  onOpenThaiFont,
}: Omit<GeneralSettingsSectionsProps, 'displayLocale' | 'onLocaleChange' | 'haptic' | 'onHapticChange'>) {
  const { t } = useTranslation('settings');
  return (
    <SheetSection title={t('sections.appearance')} testID="settings-appearance-card">
      <SettingsRow
        testID="settings-theme-row"
        icon="dark_mode"
        title={t('theme.title')}
        segmented={{
          width: 184,
          stackedTestID: 'settings-theme-segmented-stacked',
          node: (
            <M3SegmentedControl
              label={t('theme.title')}
              value={persistedThemeMode}
              onChange={onThemeChange}
              options={THEME_MODES.map((value) => ({
                value,
                label: t(`theme.short.${value}`),
                testID: `settings-theme-${value}`,
              }))}
            />
          ),
        }}
      />
      <SettingsRow
        testID="settings-thai-font-row"
        icon="font_download"
        title={t('thaiFont.title')}
        subtitle={t(`thaiFont.options.${globalFontStyle}.name`)}
        trailing="chevron"
        onPress={onOpenThaiFont}
      />
    </SheetSection>
  );
}

function InteractionSection({ haptic, onHapticChange }: Pick<SettingsData, 'haptic' | 'onHapticChange'>) {
  const { t } = useTranslation('settings');
  const colorBlind = useUiStore((state) => state.colorBlindHighContrast);
  const setColorBlind = useUiStore((state) => state.setColorBlindHighContrast);
  return (
    <SheetSection title={t('sections.interaction')} testID="settings-interaction-card">
      <SettingsRow
        testID="settings-haptic-row"
        icon="vibration"
        title={t('haptic.title')}
        subtitle={t('haptic.description')}
        trailing="switch"
        switchProps={{
          testID: 'settings-haptic-switch',
          value: haptic,
          onValueChange: (isOn) => void onHapticChange(isOn),
        }}
      />
      <SettingsRow
        testID="settings-color-blind-row"
        icon="visibility"
        title={t('colorBlind.title')}
        subtitle={t('colorBlind.description')}
        subtitleLines={4}
        trailing="switch"
        switchProps={{
          testID: 'settings-color-blind-switch',
          value: colorBlind,
          onValueChange: setColorBlind,
        }}
      />
    </SheetSection>
  );
}

import { Suspense, useRef, useState, type ReactNode, type Ref } from 'react';
import { View } from 'react-native';

import { setDisplayLocale, useTranslation } from '@/locales/i18n';
import { useDisplayLocale, type DisplayLocale } from '@/locales/localeStore';
import { isCnRegion } from '@/platform/appRegion';
import { captureError } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';
import { Text } from '@/ui/text/Text';
import { normalizeThemeMode } from '@/ui/theme/themeMode';
import { useThemeStore, type ThemeMode } from '@/ui/theme/themeStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** Each language by its own name. */
const LANGUAGE_LABELS: Record<DisplayLocale, string> = {
  zh: '简体中文',
  'zh-Hant': '繁體中文',
  en: 'English',
};

const THEME_ICONS: Record<ThemeMode, VelmarionIconName> = {
  light: 'light_mode',
  dark: 'dark_mode',
  system: 'brightness_auto',
};

const NEXT_THEME: Record<ThemeMode, ThemeMode> = { system: 'light', light: 'dark', dark: 'system' };

/** Language and theme, for who isn't signed in and so has no settings page. */
export function LoginPills() {
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'flex-end', gap: 8 }}>
      <LanguagePill />
      <ThemePill />
    </View>
  );
}

function LanguagePill() {
  const { t } = useTranslation('common');
  const toast = useToast();
  const current = useDisplayLocale();
  const pill = useRef<View>(null);
  const [menuOpen, setMenuOpen] = useState(false);
  const offered: DisplayLocale[] = isCnRegion() ? ['zh', 'en'] : ['zh', 'zh-Hant', 'en'];

  const changeLocale = (locale: DisplayLocale) => {
    setMenuOpen(false);
    setDisplayLocale(locale).catch((error) => {
      captureError(error, 'runtime', { scope: 'login-locale-change' });
      toast.show(t('networkCheckRetry'), 'error');
    });
  };

  return (
    <>
      <Pill ref={pill} testID="login-locale-pill" icon="language" onPress={() => setMenuOpen(true)}>
        {LANGUAGE_LABELS[current]}
      </Pill>
      <AnchoredMenu
        testID="login-locale-menu"
        visible={menuOpen}
        onClose={() => setMenuOpen(false)}
        anchor={{ ref: pill }}
        actions={offered.map((locale) => ({
          label: LANGUAGE_LABELS[locale],
          selected: locale === current,
          onPress: () => changeLocale(locale),
        }))}
      />
    </>
  );
}

function ThemePill() {
  const mode = normalizeThemeMode(useThemeStore((state) => state.mode));
  const setMode = useThemeStore((state) => state.setMode);
  const cycleTheme = () => setMode(NEXT_THEME[mode]);
  return (
    <Pill icon={THEME_ICONS[mode]} onPress={cycleTheme}>
      {/* A browser may still have to download the settings' texts; the form must not wait for them. */}
      <Suspense fallback={null}>
        <ThemeName mode={mode} />
      </Suspense>
    </Pill>
  );
}

function ThemeName({ mode }: { mode: ThemeMode }) {
  const { t } = useTranslation('settings');
  return t(`theme.short.${mode}`);
}

interface PillProps {
  icon: VelmarionIconName;
  onPress: () => void;
  testID?: string;
  ref?: Ref<View>;
  children: ReactNode;
}

function Pill({ icon, onPress, testID, ref, children }: PillProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      ref={ref}
      testID={testID}
      hitSlop={4}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        minHeight: 36,
        paddingHorizontal: 12,
        borderRadius: 999,
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name={icon} size={16} color={surface.text} accessibilityLabel="" />
      <Text style={{ fontSize: 13, lineHeight: 18, fontWeight: '500', color: surface.text }}>{children}</Text>
    </BareButton>
  );
}

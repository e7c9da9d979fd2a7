import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { ApiError } from '@/services/apiClient';
import { trackSettingsThaiFontChanged, trackSettingsThaiFontSaveFailed } from '@/services/telemetry';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { createQuickSetting } from '@/stores/quickSetting';
import { useToast } from '@/stores/toastStore';
import { updateUserPreferences } from '@/stores/userPreferences';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import {
  errorKindOf,
  THAI_FONT_FAMILY,
  THAI_FONT_META,
  THAI_FONT_TELEMETRY_SOURCE,
  type ThaiFontStyle,
  useThaiFontStore,
} from '@/ui/thai/thaiFontStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ChoiceRow } from '../widgets/ChoiceRow';

const STYLES = {
  standard: ['standard', 'sarabun', 'pridi', 'niramit'],
  advertising: ['advertising', 'kanit', 'prompt', 'mitr'],
} as const satisfies Record<string, ThaiFontStyle[]>;

const SAMPLE = 'ภาษาไทย';

export function SettingsFontScreen() {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const current = useThaiFontStore((state) => state.fontStyle);
  const choose = useFontChoice();
  return (
    <SettingsScreenShell title={t('thaiFont.screenTitle')} testID="settings-font-screen">
      <Text
        style={{
          paddingHorizontal: 16,
          paddingTop: 8,
          fontSize: 12,
          lineHeight: 18,
          color: surface.mutedText,
        }}
      >
        {t('thaiFont.screenDesc')}
      </Text>
      {(['standard', 'advertising'] as const).map((category) => (
        <SheetSection key={category} title={t(`thaiFont.category.${category}`)}>
          {STYLES[category].map((style) => (
            <ChoiceRow
              key={style}
              testID={`settings-font-option-${style}`}
              selected={style === current}
              onPress={() => void choose(style)}
            >
              <Sample style={style} />
            </ChoiceRow>
          ))}
        </SheetSection>
      ))}
    </SettingsScreenShell>
  );
}

function Sample({ style }: { style: ThaiFontStyle }) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  return (
    <>
      <Text
        style={{
          minWidth: 110,
          fontFamily: THAI_FONT_FAMILY[style].regular,
          fontSize: 22,
          lineHeight: 34,
          color: surface.text,
        }}
      >
        {SAMPLE}
      </Text>
      <View style={{ flex: 1, minWidth: 0 }}>
        <Text numberOfLines={1} style={{ fontSize: 14, color: surface.text }}>
          {THAI_FONT_META[style].displayName}
        </Text>
        <Text style={{ marginTop: 2, fontSize: 12, color: surface.mutedText }}>
          {t(`thaiFont.options.${style}.description`)}
        </Text>
      </View>
    </>
  );
}

const changeFont = createQuickSetting(
  () => useThaiFontStore.getState().fontStyle,
  (style) => useThaiFontStore.getState().setFontStyle(style),
);

function useFontChoice() {
  const { t } = useTranslation('settings');
  const toast = useToast();
  return async (style: ThaiFontStyle): Promise<void> => {
    const from = useThaiFontStore.getState().fontStyle;
    if (style === from) return;
    const change = { font_style: style, from, source: THAI_FONT_TELEMETRY_SOURCE.FONT_SCREEN };
    trackSettingsThaiFontChanged(change);
    await changeFont(style, async () => {
      try {
        await updateUserPreferences({ thaiFontStyle: style });
        return true;
      } catch (error) {
        if (useThaiFontStore.getState().fontStyle !== style) {
          console.warn('[SettingsFont] stale request failed:', error);
          return false;
        }
        trackSettingsThaiFontSaveFailed({ ...change, error_kind: errorKindOf(error, httpStatusOf) });
        console.error('[SettingsFont] save failed:', error);
        toast.show(t('actions.saveFailed'), 'error');
        return false;
      }
    });
  };
}

const httpStatusOf = (error: unknown) => (error instanceof ApiError ? `http_${error.status}` : null);

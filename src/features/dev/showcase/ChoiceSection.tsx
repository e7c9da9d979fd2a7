import { setDisplayLocale, useTranslation } from '@/locales/i18n';
import { useDisplayLocale, type DisplayLocale } from '@/locales/localeStore';
import { showToast } from '@/stores/toastStore';
import { FilterChips } from '@/ui/controls/FilterChips';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { Text } from '@/ui/text/Text';
import {
  ALL_THAI_FONT_STYLES,
  THAI_FONT_META,
  useThaiFontStore,
  type ThaiFontStyle,
} from '@/ui/thai/thaiFontStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Section } from './Section';

const LANGUAGES: { value: DisplayLocale; label: string }[] = [
  { value: 'en', label: 'English' },
  { value: 'zh', label: '简体中文' },
  { value: 'zh-Hant', label: '繁體中文' },
];

async function chooseLanguage(language: DisplayLocale) {
  try {
    await setDisplayLocale(language);
  } catch {
    showToast('This language could not be loaded. Check your connection and try again.', 'error');
  }
}

/** The user's own settings, which hold for the whole app. */
export function ChoiceSection() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const language = useDisplayLocale();
  const fontStyle = useThaiFontStore((state) => state.fontStyle);
  const setFontStyle = useThaiFontStore((state) => state.setFontStyle);
  return (
    <Section title="Language and Thai font">
      <M3SegmentedControl
        value={language}
        onChange={(chosen) => void chooseLanguage(chosen)}
        options={LANGUAGES.map((each) => ({ ...each, testID: `v3-showcase-language-${each.value}` }))}
      />
      <FilterChips
        testID="v3-showcase-thai-fonts"
        items={[...ALL_THAI_FONT_STYLES].map((style) => ({
          key: style,
          label: THAI_FONT_META[style].displayName,
          testID: `v3-showcase-thai-font-${style}`,
        }))}
        selectedKey={fontStyle}
        onSelect={(style) => setFontStyle(style as ThaiFontStyle)}
      />
      <Text testID="v3-showcase-language-sample" style={{ fontSize: 14, color: surface.mutedText }}>
        {[t('networkCheckRetry'), t('retry'), t('cancel')].join(' · ')}
      </Text>
    </Section>
  );
}

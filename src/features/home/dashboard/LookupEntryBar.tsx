import { useRouter } from 'expo-router';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useDisplayLocale } from '@/locales/localeStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { CardSearchBar } from '@/ui/controls/CardSearchBar';

import { lookUpHint } from './lookUpHint';

/** Looks like the dictionary's search field, and leads there. */
export function LookupEntryBar({ style }: { style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation(['nav', 'common']);
  const displayLocale = useDisplayLocale();
  const router = useRouter();
  return (
    <BareButton
      testID="home-lookup-entry"
      accessibilityRole="search"
      accessibilityLabel={t('nav:dictionary')}
      accessibilityHint={lookUpHint(displayLocale)}
      onPress={() => router.push('/dictionary/lookup')}
      style={[{ borderRadius: 999 }, style]}
    >
      <View aria-hidden style={{ pointerEvents: 'none' }}>
        <CardSearchBar value="" editable={false} placeholder={t('common:search')} />
      </View>
    </BareButton>
  );
}

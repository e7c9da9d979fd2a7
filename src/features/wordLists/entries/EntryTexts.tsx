import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { AppLocale } from '@/locales/localeStore';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { WordListEntry } from '../types';
import { pickBoundTranslation } from './pickBoundTranslation';

export function UserDefinedBadge() {
  const { t } = useTranslation('word-lists');
  return <StatusBadge testID="user-defined-badge" label={t('card.userDefinedBadge')} />;
}

interface EntryTranslationProps {
  entry: Pick<WordListEntry, 'boundSense' | 'userEntry'>;
  locale: AppLocale;
  fontSize: number;
  numberOfLines?: number;
}

/** Nothing for a meaning without words. */
export function EntryTranslation({ entry, locale, fontSize, numberOfLines }: EntryTranslationProps) {
  const { surface } = useAppTheme();
  const translation = pickBoundTranslation(entry, locale);
  if (!translation) return null;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
      {!!entry.userEntry && <UserDefinedBadge />}
      <Text
        numberOfLines={numberOfLines}
        style={{
          flexShrink: 1,
          fontSize,
          lineHeight: Math.round(fontSize * 1.45),
          color: surface.mutedText,
        }}
      >
        {translation}
      </Text>
    </View>
  );
}

interface EntryTextsProps {
  entry: WordListEntry;
  locale: AppLocale;
  wholeTranslation?: boolean;
}

/** What a row of a list says of a word. */
export function EntryTexts({ entry, locale, wholeTranslation = false }: EntryTextsProps) {
  const { surface, isDark } = useAppTheme();
  const { thai, ipa } = entry.globalWord;
  return (
    <View style={{ flex: 1, minWidth: 0 }}>
      <ThaiRNText
        numberOfLines={1}
        style={{ marginVertical: -3, fontSize: 20, fontWeight: isDark ? '400' : '500', color: surface.text }}
      >
        {thai}
      </ThaiRNText>
      <IpaText numberOfLines={1} textAlign="left" color={surface.mutedText} style={{ paddingLeft: 3 }}>
        {ipa}
      </IpaText>
      <View style={{ paddingLeft: 3 }}>
        <EntryTranslation
          entry={entry}
          locale={locale}
          fontSize={14}
          numberOfLines={wholeTranslation ? undefined : 1}
        />
      </View>
    </View>
  );
}

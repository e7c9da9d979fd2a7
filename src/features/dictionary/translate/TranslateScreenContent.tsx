import { KeyboardAvoidingView, ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useTabRootPaddingBottom } from '@/ui/layout/tabLayout';
import { useHasBottomTabBar } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { InlineErrorBanner } from '@/ui/states/InlineErrorBanner';
import { StateMark } from '@/ui/states/StateMark';
import { appCardStyle, borderRadius } from '@/ui/surfaces/appCardStyle';
import { PageTitle } from '@/ui/text/PageTitle';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DictionaryListDetail } from '../components/DictionaryListDetail';
import { ENTRY_MARGIN } from '../components/entryMargin';
import { DictionaryPopupCard } from '../entry/DictionaryPopupCard';
import { LanguageRow } from './LanguageRow';
import { SourceBox, SourceCounter } from './SourceBox';
import { TranslateButton } from './TranslateButton';
import { TranslationDetails } from './TranslationDetails';
import { TranslationResult } from './TranslationResult';
import { type Translate, useTranslate } from './useTranslate';

interface TranslateScreenContentProps {
  contentTopInset?: number;
  listDetail?: boolean;
}

/** Translates whole texts, and explains how it came to the result. */
export function TranslateScreenContent({
  contentTopInset = 0,
  listDetail = false,
}: TranslateScreenContentProps) {
  const translate = useTranslate();
  return (
    <KeyboardAvoidingView behavior="padding" style={{ flex: 1 }}>
      {listDetail ? (
        <SplitTranslate translate={translate} />
      ) : (
        <ColumnTranslate translate={translate} contentTopInset={contentTopInset} />
      )}
      {translate.popupWord !== null && (
        <DictionaryPopupCard visible word={translate.popupWord} onClose={translate.closeWord} />
      )}
    </KeyboardAvoidingView>
  );
}

function ColumnTranslate({ translate, contentTopInset }: { translate: Translate; contentTopInset: number }) {
  const { t } = useTranslation('dictionary');
  const column = useColumnScrollStyles();
  const compact = useHasBottomTabBar();
  const bottomGap = useTabRootPaddingBottom();
  const hasResult = translate.translation !== '';
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[
        {
          flexGrow: 1,
          paddingTop: contentTopInset,
          paddingHorizontal: ENTRY_MARGIN,
          paddingBottom: hasResult ? 0 : 100,
        },
        column.contentContainerStyle,
      ]}
    >
      <LanguageRow translate={translate} />
      <View style={{ marginTop: 12 }}>
        <SourceBox translate={translate} />
      </View>
      <View style={{ marginTop: 6 }}>
        <SourceCounter translate={translate} />
      </View>
      {translate.translateError && (
        <View style={{ marginTop: 12 }}>
          <InlineErrorBanner icon="error_outline" message={t(translate.translateError)} />
        </View>
      )}
      {hasResult ? (
        <>
          <View style={{ marginTop: 16 }}>
            <TranslationResult translate={translate} />
          </View>
          <PageSheet
            testID="translate-sheet"
            style={{
              flexGrow: 1,
              marginTop: 24,
              marginHorizontal: compact ? -ENTRY_MARGIN : 0,
              marginBottom: compact ? 0 : bottomGap,
              padding: ENTRY_MARGIN,
              paddingBottom: bottomGap,
            }}
          >
            <TranslationDetails translate={translate} explainTestID="translate-primary-button" />
          </PageSheet>
        </>
      ) : (
        <View style={{ marginTop: 24 }}>
          <TranslateButton translate={translate} />
        </View>
      )}
    </ScrollView>
  );
}

function SplitTranslate({ translate }: { translate: Translate }) {
  const { t } = useTranslation('dictionary');
  const { surface, isDark } = useAppTheme();
  const hasResult = translate.translation !== '';
  return (
    <DictionaryListDetail
      testID="translate-list-detail"
      list={
        <>
          <LanguageRow translate={translate} />
          <View
            testID="translate-input-panel"
            style={[
              appCardStyle(surface, isDark, 'default', borderRadius.card),
              { minHeight: 220, justifyContent: 'space-between', gap: 12, padding: 16 },
            ]}
          >
            <SourceBox translate={translate} />
            <SourceCounter translate={translate} />
          </View>
          <TranslateButton translate={translate} disabled={hasResult} />
          {translate.translateError && (
            <InlineErrorBanner icon="error_outline" message={t(translate.translateError)} />
          )}
        </>
      }
      detail={
        hasResult ? (
          <View style={{ flexGrow: 1, gap: 24 }}>
            <View style={{ paddingHorizontal: ENTRY_MARGIN }}>
              <TranslationResult translate={translate} />
            </View>
            <PageSheet testID="translate-sheet" style={{ flexGrow: 1, padding: ENTRY_MARGIN }}>
              <TranslationDetails translate={translate} asCards explainTestID="translate-explain-button" />
            </PageSheet>
          </View>
        ) : (
          <DetailPlaceholder />
        )
      }
    />
  );
}

function DetailPlaceholder() {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View
      testID="translate-detail-placeholder"
      style={{ gap: 20, paddingHorizontal: ENTRY_MARGIN, paddingVertical: 24 }}
    >
      <StateMark icon="translate" radius={20} />
      <PageTitle>{t('translate.sourcePlaceholderShort')}</PageTitle>
      <Text style={{ fontSize: 15, lineHeight: 22, color: surface.mutedText }}>
        {t('translate.emptyDesc')}
      </Text>
    </View>
  );
}

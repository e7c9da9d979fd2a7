import { type RefObject, useRef } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';
import { ActionSheetModal } from '@/ui/sheet/ActionSheetModal';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { TRANSLATE_LANGUAGES, type TranslateSide } from './translateRules';
import type { Translate } from './useTranslate';

/** From which language to which, and the way to an empty field. */
export function LanguageRow({ translate }: { translate: Translate }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const fromLabel = useRef<View>(null);
  const toLabel = useRef<View>(null);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 32 }}>
      <LanguageLabel side="from" translate={translate} labelRef={fromLabel} />
      <RoundButton
        accessibilityLabel={t('translate.swap')}
        size={30}
        hitSlop={7}
        color={surface.muted}
        onPress={translate.swap}
      >
        <VelmarionIcon name="swap_direction" size={16} color={surface.text} accessibilityLabel="" />
      </RoundButton>
      <LanguageLabel side="to" translate={translate} labelRef={toLabel} />
      <View style={{ flex: 1 }} />
      {translate.sourceText !== '' && (
        <RoundButton
          accessibilityLabel={t('translate.clear')}
          size={18}
          hitSlop={13}
          onPress={translate.clear}
        >
          <VelmarionIcon name="close" size={18} color={surface.mutedText} accessibilityLabel="" />
        </RoundButton>
      )}
      <LanguageMenu translate={translate} anchor={translate.lastMenuSide === 'to' ? toLabel : fromLabel} />
    </View>
  );
}

interface LanguageLabelProps {
  side: TranslateSide;
  translate: Translate;
  labelRef: RefObject<View | null>;
}

function LanguageLabel({ side, translate, labelRef }: LanguageLabelProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <BareButton
      ref={labelRef}
      accessibilityLabel={side === 'from' ? t('translate.sourceLang') : t('translate.targetLang')}
      hitSlop={12}
      onPress={() => translate.openLanguageMenu(side)}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 2 }}
    >
      <Text numberOfLines={1} style={{ fontSize: 14, fontWeight: '600', color: surface.mutedText }}>
        {t(`translate.langs.${translate[side]}`)}
      </Text>
      <VelmarionIcon name="expand_more" size={18} color={surface.mutedText} accessibilityLabel="" />
    </BareButton>
  );
}

interface LanguageMenuProps {
  translate: Translate;
  /** The label that was pressed. */
  anchor: RefObject<View | null>;
}

function LanguageMenu({ translate, anchor }: LanguageMenuProps) {
  const { t } = useTranslation(['dictionary', 'common']);
  const { tier } = useWindowSize();
  const { openMenu, lastMenuSide: side, closeLanguageMenu, chooseLanguage } = translate;
  const menu = {
    visible: openMenu !== null,
    onClose: closeLanguageMenu,
    title: side === 'to' ? t('dictionary:translate.targetLang') : t('dictionary:translate.sourceLang'),
    actions: TRANSLATE_LANGUAGES.map((language) => ({
      label: t(`dictionary:translate.langs.${language}`),
      selected: translate[side] === language,
      onPress() {
        chooseLanguage(side, language);
        closeLanguageMenu();
      },
    })),
  };
  if (tier === 'compact') return <ActionSheetModal {...menu} cancelLabel={t('common:cancel')} />;
  return (
    <AnchoredMenu {...menu} testID="translate-lang-menu" anchor={{ ref: anchor }} placement="bottom-start" />
  );
}

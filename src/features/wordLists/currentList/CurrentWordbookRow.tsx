import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { learnedOfTotal } from './WordbookPickerRow';
import { WordbookSwitcher, type WordbookSwitcherProps } from './WordbookSwitcher';

type TriggerState = Parameters<WordbookSwitcherProps['trigger']>[0];

/** Names the list that the learner studies from, and lets them change it. */
export function CurrentWordbookRow({ onSwitched }: Pick<WordbookSwitcherProps, 'onSwitched'>) {
  return <WordbookSwitcher onSwitched={onSwitched} trigger={(state) => <TriggerRow {...state} />} />;
}

function TriggerRow({ current, hasSubscriptions, status, retry, open }: TriggerState) {
  const { t } = useTranslation(['study', 'common']);
  const { surface } = useAppTheme();
  const hasFailed = status === 'error';

  function label(): string {
    if (status === 'loading') return t('common:loading');
    if (hasFailed) return t('study:wordbook.loadFailed');
    return current?.name ?? (hasSubscriptions ? t('study:wordbook.all') : t('study:wordbook.none'));
  }

  return (
    <BareButton
      testID="current-wordbook"
      onPress={hasFailed ? retry : open}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 44,
        paddingHorizontal: 12,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name="book" size={16} color={surface.text} accessibilityLabel="" />
      <Text
        testID="current-wordbook-name"
        numberOfLines={1}
        style={{ flex: 1, minWidth: 0, fontSize: 14, color: surface.text }}
      >
        {label()}
      </Text>
      {current && (
        <Text style={{ fontSize: 12, fontVariant: ['tabular-nums'], color: surface.mutedText }}>
          {learnedOfTotal(current)}
        </Text>
      )}
      <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
        {hasFailed ? t('common:retry') : t('study:wordbook.switch')}
      </Text>
    </BareButton>
  );
}

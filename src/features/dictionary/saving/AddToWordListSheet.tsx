import { useState } from 'react';
import { Pressable, ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { DictionaryWordListChoice } from '../types';
import { CreateWordListModal } from './CreateWordListModal';
import { useWordListChoice, type WordListChoiceOptions } from './useWordListChoice';
import { wordCountAfter } from './wordListChoice';

const MAX_HEIGHT_SHARE = 0.5;

interface AddToWordListSheetProps extends WordListChoiceOptions {
  visible: boolean;
}

/** Lets the user choose which of their word lists hold a word. Reads the lists anew at every opening. */
export function AddToWordListSheet({ visible, ...choice }: AddToWordListSheetProps) {
  return visible ? <OpenSheet key={choice.globalWordId} {...choice} /> : null;
}

function OpenSheet(props: WordListChoiceOptions) {
  const { t } = useTranslation('dictionary');
  const { height } = useWindowSize();
  const choice = useWordListChoice(props);
  const [isCreating, setIsCreating] = useState(false);
  const { state, isSending } = choice;
  const isReady = state.kind === 'ready';

  return (
    <SheetShell visible onRequestClose={choice.requestClose} testID="add-to-word-list-sheet">
      <SheetHeader
        count={choice.selectedCount}
        canCreate={isReady && !isSending}
        onCreate={() => setIsCreating(true)}
        onClose={choice.requestClose}
      />
      <ScrollView
        testID="add-to-word-list-list"
        style={{ flexGrow: 0, maxHeight: height * MAX_HEIGHT_SHARE }}
      >
        {isReady ? (
          state.lists.map((list) => (
            <ListRow
              key={list.id}
              list={list}
              isSelected={state.selection.includes(list.id)}
              disabled={isSending}
              onPress={() => choice.toggle(list.id)}
            />
          ))
        ) : (
          <StatusRow hasFailed={state.kind === 'failed'} onRetry={choice.retry} />
        )}
      </ScrollView>
      <View style={{ flexDirection: 'row', gap: 12, marginTop: 16 }}>
        <View style={{ flex: 1 }}>
          <PrimaryButton
            variant="ghost"
            testID="add-to-word-list-delete"
            disabled={!isReady || isSending}
            onPress={() => void choice.removeEverywhere()}
          >
            {t('save.picker.deleteWord')}
          </PrimaryButton>
        </View>
        <View style={{ flex: 1 }}>
          <PrimaryButton
            tone="primary"
            testID="add-to-word-list-confirm"
            disabled={!isReady}
            loading={isSending}
            onPress={() => void choice.confirm()}
          >
            {t('save.picker.confirm')}
          </PrimaryButton>
        </View>
      </View>
      <CreateWordListModal
        visible={isCreating}
        onClose={() => setIsCreating(false)}
        onCreated={choice.addCreated}
      />
    </SheetShell>
  );
}

interface SheetHeaderProps {
  count: number;
  canCreate: boolean;
  onCreate: () => void;
  onClose: () => void;
}

function SheetHeader({ count, canCreate, onCreate, onClose }: SheetHeaderProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8 }}>
      <BareButton
        testID="add-to-word-list-new"
        disabled={!canCreate}
        hitSlop={8}
        onPress={onCreate}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 4, opacity: canCreate ? 1 : 0.5 }}
      >
        <VelmarionIcon name="add" size={20} color={surface.text} accessibilityLabel="" />
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
          {t('save.picker.newList')}
        </Text>
      </BareButton>
      <Text
        testID="add-to-word-list-title"
        accessibilityRole="header"
        numberOfLines={1}
        style={{ flex: 1, textAlign: 'center', fontSize: 18, fontWeight: '600', color: surface.text }}
      >
        {t('save.picker.title', { count })}
      </Text>
      <RoundButton
        testID="add-to-word-list-close"
        accessibilityLabel={t('save.picker.close')}
        size={22}
        hitSlop={12}
        onPress={onClose}
      >
        <VelmarionIcon name="close" size={22} color={surface.mutedText} accessibilityLabel="" />
      </RoundButton>
    </View>
  );
}

function StatusRow({ hasFailed, onRetry }: { hasFailed: boolean; onRetry: () => void }) {
  const { t } = useTranslation(['dictionary', 'common']);
  const { surface } = useAppTheme();
  return (
    <Pressable
      testID="add-to-word-list-status"
      accessibilityRole={hasFailed ? 'button' : undefined}
      disabled={!hasFailed}
      onPress={onRetry}
      style={{ minHeight: 64, alignItems: 'center', justifyContent: 'center', gap: 4 }}
    >
      <Text style={{ fontSize: 14, color: surface.mutedText }}>
        {hasFailed ? t('dictionary:save.picker.loadFailed') : t('common:loading')}
      </Text>
      {hasFailed && (
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>{t('common:retry')}</Text>
      )}
    </Pressable>
  );
}

interface ListRowProps {
  list: DictionaryWordListChoice;
  isSelected: boolean;
  disabled: boolean;
  onPress: () => void;
}

function ListRow({ list, isSelected, disabled, onPress }: ListRowProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const name = list.isDefault ? t('save.picker.defaultName') : list.name;
  return (
    <BareButton
      testID={`add-to-word-list-item-${list.id}`}
      accessibilityRole="checkbox"
      accessibilityLabel={name}
      aria-checked={isSelected}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 60,
        paddingVertical: 8,
        opacity: pressed ? 0.7 : 1,
      })}
    >
      <VelmarionIcon name="menu_book" size={22} color={surface.mutedText} accessibilityLabel="" />
      <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 16, color: surface.text }}>
            {name}
          </Text>
          {list.isDefault && <StatusBadge label={t('save.picker.defaultBadge')} />}
        </View>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>
          {t('save.picker.wordCount', { count: wordCountAfter(list, isSelected) })}
        </Text>
      </View>
      <VelmarionIcon
        name={isSelected ? 'check_circle' : 'circle'}
        size={24}
        color={isSelected ? surface.text : surface.mutedText}
        accessibilityLabel=""
      />
    </BareButton>
  );
}

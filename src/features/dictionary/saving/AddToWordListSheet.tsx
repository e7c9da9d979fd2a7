import { Suspense, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { CreateWordListModal } from '@/features/wordLists/create/CreateWordListModal';
import type { DictionaryWordListChoice } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { useWordListChoice, type WordListChoiceOptions } from './useWordListChoice';
import { wordCountAfter } from './wordListChoice';

interface AddToWordListSheetProps extends WordListChoiceOptions {
  visible: boolean;
}

/** Lets the user choose which of their word lists hold a word. Reads the lists anew at every opening. */
export function AddToWordListSheet({ visible, ...choice }: AddToWordListSheetProps) {
  return visible ? <OpenSheet key={choice.globalWordId} {...choice} /> : null;
}

function OpenSheet(props: WordListChoiceOptions) {
  const { t } = useTranslation('dictionary');
  const choice = useWordListChoice(props);
  const [isCreating, setIsCreating] = useState(false);
  const [hasCreated, setHasCreated] = useState(false);
  const { lists, selection, isSending } = choice;
  const isReady = lists.kind === 'ready';

  function openNewList(): void {
    setHasCreated(true);
    setIsCreating(true);
  }

  return (
    <SheetShell visible onRequestClose={choice.requestClose} testID="add-to-word-list-sheet">
      <SheetHeader
        count={selection.length}
        canCreate={isReady && !isSending}
        onCreate={openNewList}
        onClose={choice.requestClose}
      />
      <SheetScroll testID="add-to-word-list-list" maxHeightShare={0.5}>
        {isReady ? (
          lists.data.map((list) => (
            <ListRow
              key={list.id}
              list={list}
              isSelected={selection.includes(list.id)}
              disabled={isSending}
              onPress={() => choice.toggle(list.id)}
            />
          ))
        ) : (
          <StatusRow onRetry={lists.kind === 'failed' ? lists.retry : undefined} />
        )}
      </SheetScroll>
      {/* Messages stay above the buttons. */}
      <ToastAnchorView style={{ flexDirection: 'row', gap: 12, marginTop: 16 }}>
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
      </ToastAnchorView>
      {/* Its texts are a download of their own, which the sheet doesn't wait for. */}
      {hasCreated && (
        <Suspense fallback={null}>
          <CreateWordListModal
            visible={isCreating}
            onClose={() => setIsCreating(false)}
            onCreated={choice.addCreated}
          />
        </Suspense>
      )}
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
      <View style={styles.headerSide}>
        <BareButton
          testID="add-to-word-list-new"
          disabled={!canCreate}
          hitSlop={8}
          onPress={onCreate}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 2, opacity: canCreate ? 1 : 0.5 }}
        >
          <VelmarionIcon name="add" size={18} color={surface.text} accessibilityLabel="" />
          <Text
            numberOfLines={1}
            style={{ flexShrink: 1, fontSize: 14, fontWeight: '600', color: surface.text }}
          >
            {t('save.picker.newList')}
          </Text>
        </BareButton>
      </View>
      <Text
        testID="add-to-word-list-title"
        accessibilityRole="header"
        numberOfLines={1}
        style={{ flexShrink: 1, fontSize: 16, fontWeight: '600', color: surface.text }}
      >
        {t('save.picker.title', { count })}
      </Text>
      <View style={[styles.headerSide, { alignItems: 'flex-end' }]}>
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
    </View>
  );
}

function StatusRow({ onRetry }: { onRetry?: () => void }) {
  const hasFailed = onRetry !== undefined;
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

const styles = StyleSheet.create({
  // Alike on both sides, so that the title stands in the middle.
  headerSide: { flexGrow: 1, flexShrink: 1, flexBasis: 0, flexDirection: 'column', alignItems: 'flex-start' },
});

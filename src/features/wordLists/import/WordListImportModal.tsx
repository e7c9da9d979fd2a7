import { type ReactNode, useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { TabGlassHeader } from '@/ui/header/glassHeader';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { CenteredScreen } from '@/ui/layout/contentColumns';
import { useKeyboardBottomInset } from '@/ui/layout/keyboardInsets';
import { WIDE_CONTENT_COLUMN_STYLE } from '@/ui/layout/layoutConstants';
import { useKeepFocusedInputVisible } from '@/ui/layout/stepScrolling';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { LinearProgressIndicator } from '@/ui/numbers/LinearProgressIndicator';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { WideFooter } from '@/ui/states/WideFooter';
import { SlideUp } from '@/ui/surfaces/SlideUp';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastHost } from '@/ui/toast/ToastHost';

import { ImportForm } from './ImportForm';
import { IMPORT_HARD_LIMIT } from './importLines';
import { ImportResult } from './ImportResult';
import type { ImportProgress } from './importRun';
import { useWordListImport, type WordListImport, type WordListImportOptions } from './useWordListImport';

interface WordListImportModalProps extends WordListImportOptions {
  visible: boolean;
}

/** Fills a list of the learner's own from pasted text. */
export function WordListImportModal({ visible, ...options }: WordListImportModalProps) {
  const wordImport = useWordListImport(options);
  if (!visible) return null;
  return (
    <ModalWindow onRequestClose={wordImport.handleClose}>
      <SlideUp>
        <ImportPage wordImport={wordImport} />
        <ToastHost />
      </SlideUp>
    </ModalWindow>
  );
}

interface ImportPartProps {
  wordImport: WordListImport;
}

function ImportPage({ wordImport }: ImportPartProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const keyboard = useKeyboardBottomInset();
  const scrollView = useRef<ScrollView>(null);
  const { innerViewRef, revealFocusedInput } = useKeepFocusedInputVisible(scrollView);
  const { result, progress } = wordImport;
  return (
    <View
      testID="import-modal"
      style={{ flex: 1, paddingBottom: keyboard.inset, backgroundColor: surface.appBackground }}
    >
      <CenteredScreen fullWidth>
        <TabGlassHeader title={t('import.title')} left={<CloseButton wordImport={wordImport} />} />
        <ScrollView
          ref={scrollView}
          testID="import-scroll"
          keyboardShouldPersistTaps="handled"
          onLayout={revealFocusedInput}
          style={{ flex: 1 }}
        >
          <View
            ref={innerViewRef}
            collapsable={false}
            style={[WIDE_CONTENT_COLUMN_STYLE, { gap: 16, padding: 16 }]}
          >
            {result ? <ImportResult result={result} /> : <ImportForm wordImport={wordImport} />}
          </View>
        </ScrollView>
        <Footer progress={progress} actions={useFooterActions(wordImport)} />
      </CenteredScreen>
    </View>
  );
}

function CloseButton({ wordImport: { handleClose, isImporting } }: ImportPartProps) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID="import-close"
      accessibilityLabel={t('close')}
      disabled={isImporting}
      hitSlop={8}
      onPress={handleClose}
      style={{
        width: 44,
        height: 44,
        borderRadius: 22,
        alignItems: 'center',
        justifyContent: 'center',
        opacity: isImporting ? 0.4 : 1,
        ...FOCUS_RING_INSIDE,
      }}
    >
      <VelmarionIcon name="close" size={22} color={surface.icon} accessibilityLabel="" />
    </BareButton>
  );
}

interface FooterActions {
  primary: ReactNode;
  secondary?: ReactNode;
}

function useFooterActions(wordImport: WordListImport): FooterActions {
  const { t } = useTranslation(['word-lists', 'common']);
  const { text, preview, result, progress, isImporting, isLoadingPreview, isStopping } = wordImport;

  if (result) {
    return {
      primary: (
        // Another button, or the focus would stay on it and nobody heard the result.
        <PrimaryButton key="done" tone="primary" testID="import-done" onPress={wordImport.handleClose}>
          {t('common:close')}
        </PrimaryButton>
      ),
    };
  }
  if (!preview) {
    return {
      primary: (
        <PrimaryButton
          tone="primary"
          icon="visibility"
          testID="import-preview"
          accessibilityLabel={isLoadingPreview ? t('status.parsing') : undefined}
          disabled={text.trim() === ''}
          loading={isLoadingPreview}
          onPress={() => {
            dismissKeyboard();
            wordImport.loadPreviewPage(1);
          }}
        >
          {t('buttons.preview')}
        </PrimaryButton>
      ),
    };
  }
  const { newWords } = preview.summary;
  const batches = { current: progress?.currentBatch ?? 0, total: progress?.totalBatches ?? 0 };
  return {
    primary: (
      <PrimaryButton
        tone="primary"
        icon="upload"
        testID="import-start"
        accessibilityLabel={isImporting ? t('import.importingBatch', batches) : undefined}
        disabled={newWords === 0 || newWords > IMPORT_HARD_LIMIT || isLoadingPreview}
        loading={isImporting}
        onPress={() => void wordImport.handleImport()}
      >
        {t('import.importButton', { count: newWords })}
      </PrimaryButton>
    ),
    secondary: isImporting ? (
      <SecondaryPressable size="lg" testID="import-stop" disabled={isStopping} onPress={wordImport.stop}>
        {t(isStopping ? 'import.stopping' : 'import.stopImport')}
      </SecondaryPressable>
    ) : (
      <SecondaryPressable
        size="lg"
        testID="import-preview-again"
        disabled={isLoadingPreview}
        onPress={wordImport.previewAgain}
      >
        {t('buttons.rePreview')}
      </SecondaryPressable>
    ),
  };
}

interface FooterProps {
  progress: ImportProgress | null;
  actions: FooterActions;
}

function Footer({ progress, actions: { primary, secondary } }: FooterProps) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  if (useWindowSize().tier !== 'compact') {
    return (
      <View style={WIDE_CONTENT_COLUMN_STYLE}>
        {progress && <ProgressBlock progress={progress} />}
        <WideFooter testID="import-footer" primaryAction={primary} secondaryActions={secondary} />
      </View>
    );
  }
  return (
    <View
      testID="import-footer"
      style={{
        paddingTop: 12,
        paddingBottom: insets.bottom + 12,
        borderTopWidth: 1,
        borderTopColor: surface.border,
        backgroundColor: surface.appBackground,
      }}
    >
      {progress && <ProgressBlock progress={progress} />}
      <View style={{ flexDirection: 'row', gap: 12, paddingHorizontal: 16 }}>
        {secondary && <View style={{ flex: 1 }}>{secondary}</View>}
        {/* The longer label has an icon too. */}
        <View style={{ flex: 1.5 }}>{primary}</View>
      </View>
    </View>
  );
}

function ProgressBlock({ progress }: { progress: ImportProgress }) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { currentBatch, totalBatches, importedSoFar, skippedSoFar } = progress;
  const percent = totalBatches > 0 ? Math.round((currentBatch / totalBatches) * 100) : 0;
  return (
    <View
      testID="import-progress"
      role="progressbar"
      aria-valuenow={percent}
      style={{ gap: 6, paddingHorizontal: 16, paddingBottom: 12 }}
    >
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 }}>
        <Text style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>
          {t('import.batchProgress', { current: currentBatch, total: totalBatches })}
        </Text>
        <Text style={{ fontSize: 13, fontVariant: ['tabular-nums'], color: surface.mutedText }}>
          {t('import.batchProgressDetail', { imported: importedSoFar, skipped: skippedSoFar })}
        </Text>
      </View>
      <LinearProgressIndicator
        progress={percent}
        height={6}
        color={surface.primary}
        trackColor={surface.muted}
      />
    </View>
  );
}

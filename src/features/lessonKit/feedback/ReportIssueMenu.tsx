import { useRef, useState } from 'react';
import type { Insets, StyleProp, View, ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import { saveFailureText } from '@/services/apiErrors';
import { audioService } from '@/services/audio/audioService';
import { ReportFormDialog } from '@/shell/feedback/ReportFormDialog';
import { ReportOverlayShell } from '@/shell/feedback/ReportOverlayShell';
import { submitFeedback } from '@/shell/feedback/submitFeedback';
import { useToast } from '@/stores/toastStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { DialogShell } from '@/ui/dialog/DialogShell';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredMenu, type AnchoredMenuAction } from '@/ui/menu/AnchoredMenu';
import { ActionSheetModal } from '@/ui/sheet/ActionSheetModal';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useFeedbackContextStore } from './feedbackContextStore';
import {
  buildWordReport,
  REPORT_ISSUE_TYPES,
  type ReportedItem,
  type ReportIssueType,
  reportSubject,
} from './wordReport';

export interface ReportMenuAction {
  key: string;
  label: string;
  icon: VelmarionIconName;
  onPress: () => void;
  disabled?: boolean;
}

interface ReportIssueMenuProps extends ReportedItem {
  triggerIconColor?: string;
  hiddenIssueTypes?: readonly ReportIssueType[];
  hitSlop?: number | Insets;
  triggerStyle?: (state: { pressed: boolean }) => StyleProp<ViewStyle>;
  /** Listed before the issues. */
  moreActions?: ReportMenuAction[];
  /** Also for the form that "other" opens. */
  onOpenChange?: (open: boolean) => void;
  /** The button stands in a modal window. */
  inModal?: boolean;
}

type Stage = 'closed' | 'menu' | 'menuGivesWayToForm' | 'form';

/** A small flag with which learners tell what is wrong with a word or question. */
export function ReportIssueMenu({
  triggerIconColor,
  hiddenIssueTypes = [],
  hitSlop,
  triggerStyle,
  moreActions,
  onOpenChange,
  inModal = false,
  ...item
}: ReportIssueMenuProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const { tier } = useWindowSize();
  const trigger = useRef<View>(null);
  const [stage, setStage] = useState<Stage>('closed');
  const [isSheet, setSheet] = useState(false);
  const { isSending, send } = useWordReport(item);

  const open = () => {
    setSheet(tier === 'compact');
    setStage('menu');
    onOpenChange?.(true);
  };
  const close = () => {
    setStage('closed');
    onOpenChange?.(false);
  };
  const handleReport = (issueType: ReportIssueType) => {
    if (isSending) return;
    if (issueType === 'other') {
      setStage('menuGivesWayToForm');
      return;
    }
    close();
    void send(issueType);
  };
  // Two windows can't open and close at the same time.
  const onMenuGone = () => {
    if (stage !== 'menuGivesWayToForm') return;
    setStage('form');
    onOpenChange?.(true);
  };

  const issues = REPORT_ISSUE_TYPES.filter(({ id }) => !hiddenIssueTypes.includes(id));
  const actions: AnchoredMenuAction[] = [
    ...(moreActions ?? []).map(({ label, icon, disabled, onPress }) => ({
      label,
      icon,
      disabled,
      onPress: () => {
        close();
        onPress();
      },
    })),
    ...issues.map(({ id, labelKey, icon }, index) => ({
      label: t(labelKey),
      icon,
      disabled: isSending,
      groupTitle: moreActions && index === 0 ? t('report.title') : undefined,
      onPress: () => handleReport(id),
    })),
  ];
  const menu = { visible: stage === 'menu', onClose: close, onDismissed: onMenuGone, actions };

  return (
    <>
      <BareButton
        ref={trigger}
        accessibilityLabel={moreActions ? t('learn.more') : t('report.other')}
        hitSlop={hitSlop}
        onPress={open}
        style={(state) => [
          TRIGGER,
          state.pressed && { backgroundColor: surface.pressedBackground },
          triggerStyle?.(state),
        ]}
      >
        <VelmarionIcon
          name={moreActions ? 'more_horiz' : 'flag'}
          size={16}
          color={triggerIconColor ?? surface.mutedText}
          accessibilityLabel=""
        />
      </BareButton>
      {isSheet ? (
        <ActionSheetModal {...menu} title={t('report.title')} cancelLabel={t('report.cancel')} />
      ) : (
        <AnchoredMenu {...menu} testID="report-menu" anchor={{ ref: trigger }} inModal={inModal} />
      )}
      <OtherIssueForm item={item} visible={stage === 'form'} onClose={close} inModal={inModal} />
    </>
  );
}

const TRIGGER: ViewStyle = {
  width: 28,
  height: 28,
  borderRadius: 999,
  alignItems: 'center',
  justifyContent: 'center',
};

function useWordReport(item: ReportedItem) {
  const { t } = useTranslation('study');
  const toast = useToast();
  const [isSending, setSending] = useState(false);
  // Two quick taps come before the rows are drawn as disabled.
  const inFlight = useRef(false);

  const send = async (issueType: ReportIssueType) => {
    if (inFlight.current) return;
    inFlight.current = true;
    setSending(true);
    const report = buildWordReport(item, issueType, {
      context: useFeedbackContextStore.getState().context,
      lastPlayed: audioService.getLastPlayed(),
    });
    try {
      await submitFeedback(report, { source: 'answer_feedback' });
      toast.show(t('report.thankYou'), 'success');
    } catch (error) {
      console.warn('[Feedback] Word report failed:', failureMessage(error));
      toast.show(saveFailureText(error, t('report.submitFailed')), 'error');
    }
    inFlight.current = false;
    setSending(false);
  };
  return { isSending, send };
}

interface OtherIssueFormProps {
  item: ReportedItem;
  visible: boolean;
  onClose: () => void;
  inModal: boolean;
}

function OtherIssueForm({ item, visible, onClose, inModal }: OtherIssueFormProps) {
  const { t } = useTranslation('study');
  const context = useFeedbackContextStore((state) => state.context);
  return (
    <ReportFormDialog
      testID="report-detail-dialog"
      visible={visible}
      onClose={onClose}
      shell={inModal ? DialogShell : ReportOverlayShell}
      context={{ thai: item.wordThai, ipa: item.wordIpa, translation: item.wordTranslation }}
      submission={{
        ...reportSubject(item, 'other'),
        context: context ?? undefined,
        trackSource: 'answer_feedback_other',
      }}
      texts={{
        title: t('report.otherReportTitle'),
        description: t('report.otherReportDescription'),
        placeholder: t('report.otherReportPlaceholder'),
        inputLabel: t('report.otherReportInputLabel'),
        hint: t('report.otherReportHint'),
        cancel: t('report.cancel'),
        submit: t('report.submit'),
        submitting: t('report.submitting'),
        thankYou: t('report.thankYou'),
        submitFailed: t('report.submitFailed'),
      }}
    />
  );
}

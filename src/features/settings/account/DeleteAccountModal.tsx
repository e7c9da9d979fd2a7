import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextField } from '@/ui/controls/TextField';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type DeleteConfirmation, deleteConfirmation } from './deleteConfirmation';

interface DeleteAccountModalProps {
  visible: boolean;
  /** Nothing was deleted. */
  onClose: () => void;
  /** Rejects when the account still stands. */
  onDelete: () => Promise<void>;
  onError?: (error: unknown) => void;
  /** "" when the account has none. */
  userEmail: string;
  userPhone?: string | null;
}

/** Asks twice: a warning, then something that only the account's owner types. */
export function DeleteAccountModal({ visible, ...dialog }: DeleteAccountModalProps) {
  // Mounted anew each time, so that it begins with the warning.
  return visible && <OpenDialog {...dialog} />;
}

function OpenDialog({
  onClose,
  userEmail,
  userPhone,
  ...deletion
}: Omit<DeleteAccountModalProps, 'visible'>) {
  const { t } = useTranslation(['settings', 'common']);
  const [step, setStep] = useState<'warning' | 'typing'>('warning');
  const [typed, setTyped] = useState('');
  const { state, run, reset } = useDeletion(deletion);
  const confirmation = deleteConfirmation(userEmail, userPhone, t('settings:account.deleteAccountPhrase'));
  const isConfirmed = confirmation.matches(typed);

  const close = () => {
    // Else the account would go although the dialog was left.
    if (state === 'deleting') return;
    dismissKeyboard();
    onClose();
  };
  const goBack = () => {
    setStep('warning');
    setTyped('');
    reset();
  };

  const warningButtons = (
    <>
      <PrimaryButton tone="destructive" testID="delete-account-continue" onPress={() => setStep('typing')}>
        {t('settings:account.deleteAccountContinue')}
      </PrimaryButton>
      <DialogSecondaryButton testID="delete-account-cancel" onPress={close}>
        {t('common:cancel')}
      </DialogSecondaryButton>
    </>
  );
  const typingButtons = (
    <>
      <PrimaryButton
        tone="destructive"
        testID="delete-account-confirm"
        disabled={!isConfirmed}
        loading={state === 'deleting'}
        onPress={() => void run()}
      >
        {t('settings:account.deleteAccountConfirm')}
      </PrimaryButton>
      <DialogSecondaryButton testID="delete-account-back" disabled={state === 'deleting'} onPress={goBack}>
        {t('settings:account.deleteAccountBack')}
      </DialogSecondaryButton>
    </>
  );
  return (
    <DialogShell
      visible
      keyboardAware
      testID="delete-account-dialog"
      onRequestClose={close}
      footer={step === 'warning' ? warningButtons : typingButtons}
    >
      <DialogScroll>
        {step === 'warning' ? (
          <DialogHeader
            icon="warning"
            tone="danger"
            title={t('settings:account.deleteAccountStep1Title')}
            description={t('settings:account.deleteAccountStep1Message')}
          />
        ) : (
          <TypingForm
            confirmation={confirmation}
            typed={typed}
            onType={setTyped}
            isWrong={typed !== '' && !isConfirmed}
            state={state}
          />
        )}
      </DialogScroll>
    </DialogShell>
  );
}

type DeletionState = 'idle' | 'deleting' | 'failed';

function useDeletion({ onDelete, onError }: Pick<DeleteAccountModalProps, 'onDelete' | 'onError'>) {
  const [state, setState] = useState<DeletionState>('idle');
  // A second tap can come before the first one has been drawn.
  const isRunning = useRef(false);

  async function run(): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setState('deleting');
    try {
      await onDelete();
      setState('idle');
    } catch (error) {
      console.error('[DeleteAccount] Delete failed:', error);
      setState('failed');
      onError?.(error);
    }
    isRunning.current = false;
  }
  return { state, run, reset: () => setState('idle') };
}

interface TypingFormProps {
  confirmation: DeleteConfirmation;
  typed: string;
  onType: (text: string) => void;
  isWrong: boolean;
  state: DeletionState;
}

const KEYBOARDS = { email: 'email-address', phone: 'phone-pad', phrase: 'default' } as const;

function TypingForm({ confirmation, typed, onType, isWrong, state }: TypingFormProps) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const { kind, shown } = confirmation;
  const texts =
    kind === 'phrase'
      ? {
          message: t('account.deleteAccountPhraseMessage'),
          placeholder: t('account.deleteAccountPhrasePlaceholder'),
          mismatch: t('account.deleteAccountPhraseMismatch'),
        }
      : {
          message: t('account.deleteAccountStep2Message'),
          placeholder: t('account.deleteAccountStep2Placeholder'),
          mismatch: t('account.deleteAccountEmailMismatch'),
        };
  return (
    <View style={{ gap: 12 }}>
      <Text accessibilityRole="header" style={[displayTypography.title, { color: surface.text }]}>
        {t('account.deleteAccountStep2Title')}
      </Text>
      <Text style={{ fontSize: 15, lineHeight: 22, color: surface.mutedText }}>{texts.message}</Text>
      <Text selectable style={{ fontSize: 15, lineHeight: 22, fontWeight: '600', color: surface.text }}>
        {shown}
      </Text>
      <TextField
        label={texts.message}
        hidesLabel
        testID="delete-account-input"
        autoFocus
        invalid={isWrong}
        editable={state !== 'deleting'}
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType={KEYBOARDS[kind]}
        placeholder={texts.placeholder}
        value={typed}
        onChangeText={onType}
      />
      {isWrong && <Problem>{texts.mismatch}</Problem>}
      {state === 'failed' && <Problem>{t('account.deleteAccountFailed')}</Problem>}
    </View>
  );
}

function Problem({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text accessibilityRole="alert" style={{ fontSize: 13, lineHeight: 18, color: surface.dangerText }}>
      {children}
    </Text>
  );
}

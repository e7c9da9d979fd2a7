import { ScrollView } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { closeAlert, useShownAlert } from '@/platform/alert/alert';
import type { AlertButton, ShownAlert } from '@/platform/alert/types';

import { PrimaryButton } from '../buttons/PrimaryButton';
import { displayTypography } from '../text/displayTypography';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { DialogSecondaryButton, DialogShell } from './DialogShell';

/** Mounted once by the app. Draws the alerts of platforms that have none of their own; elsewhere it draws nothing. */
export function AppDialogHost() {
  const alert = useShownAlert();
  return alert && <AlertDialog alert={alert} />;
}

function AlertDialog({ alert }: { alert: ShownAlert }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const { title, message, options } = alert;
  const buttons: AlertButton[] = alert.buttons.length > 0 ? alert.buttons : [{ text: t('close') }];

  /** "Back" is an answer too. */
  const dismiss = () => {
    const cancel = buttons.find(({ style }) => style === 'cancel');
    if (!options.cancelable && !cancel) return;
    closeAlert(alert);
    if (options.cancelable) options.onDismiss?.();
    else cancel?.onPress?.();
  };

  return (
    <DialogShell
      visible
      testID="app-alert"
      onRequestClose={dismiss}
      dismissOnBackdrop={options.cancelable === true}
      footer={buttons.map((button, index) => (
        <AlertButtonView
          key={index}
          button={button}
          testID={`app-alert-button-${index}`}
          onPress={() => {
            closeAlert(alert);
            button.onPress?.();
          }}
        />
      ))}
    >
      <Text
        accessibilityRole="header"
        testID="app-alert-title"
        style={[displayTypography.titleCompact, { color: surface.text }]}
      >
        {title}
      </Text>
      {!!message && (
        <ScrollView style={{ marginTop: 12, flexGrow: 0 }}>
          <Text testID="app-alert-message" style={{ fontSize: 15, lineHeight: 22, color: surface.mutedText }}>
            {message}
          </Text>
        </ScrollView>
      )}
    </DialogShell>
  );
}

interface AlertButtonViewProps {
  button: AlertButton;
  testID: string;
  onPress: () => void;
}

function AlertButtonView({ button, ...rest }: AlertButtonViewProps) {
  if (button.style === 'cancel')
    return <DialogSecondaryButton {...rest}>{button.text}</DialogSecondaryButton>;
  return (
    <PrimaryButton tone={button.style === 'destructive' ? 'destructive' : 'primary'} {...rest}>
      {button.text}
    </PrimaryButton>
  );
}

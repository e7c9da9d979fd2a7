import { type TextStyle, View } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogScroll, DialogShell } from '@/ui/dialog/DialogShell';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface ExitConfirmModalProps {
  visible: boolean;
  /** The learner leaves. */
  onConfirm: () => void;
  /** The learner stays, also by a tap beside the dialog or the system's "back". */
  onCancel: () => void;
  title: string;
  description?: string;
  infoText?: string;
  subInfoText?: string;
  continueLabel: string;
  exitLabel: string;
  /** Tints the icon's plate. */
  levelHex?: string;
  levelLabelHex?: string;
  icon?: VelmarionIconName;
}

/** Asks before the learner leaves something unfinished. Staying is the prominent choice. */
export function ExitConfirmModal(props: ExitConfirmModalProps) {
  const { visible, onConfirm, onCancel, title, continueLabel, exitLabel } = props;
  const { surface } = useAppTheme();
  return (
    <DialogShell
      visible={visible}
      onRequestClose={onCancel}
      testID="exit-confirm-dialog"
      footer={
        <>
          <PrimaryButton tone="primary" testID="exit-cancel-button" onPress={() => onCancel()}>
            {continueLabel}
          </PrimaryButton>
          <BareButton
            testID="exit-confirm-button"
            onPress={() => onConfirm()}
            style={{ height: 44, alignItems: 'center', justifyContent: 'center' }}
          >
            <Text style={{ fontSize: 14, color: surface.mutedText }}>{exitLabel}</Text>
          </BareButton>
        </>
      }
    >
      <DialogScroll>
        <IconPlate {...props} />
        <Text accessibilityRole="header" style={[displayTypography.title, { color: surface.text }]}>
          {title}
        </Text>
        <Explanation {...props} />
      </DialogScroll>
    </DialogShell>
  );
}

function IconPlate({ levelHex, levelLabelHex, icon = 'exit_to_app' }: ExitConfirmModalProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <View
      testID="exit-confirm-icon"
      style={{
        width: 48,
        height: 48,
        marginBottom: 20,
        borderRadius: 24,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: levelHex ? hexToRgba(levelHex, isDark ? 0.12 : 0.1) : surface.muted,
      }}
    >
      <VelmarionIcon
        name={icon}
        size={24}
        color={levelLabelHex ?? levelHex ?? surface.text}
        accessibilityLabel=""
      />
    </View>
  );
}

function Explanation({ description, infoText, subInfoText }: ExitConfirmModalProps) {
  const { surface } = useAppTheme();
  const main: TextStyle = { marginTop: 12, fontSize: 15, lineHeight: 22, color: surface.mutedText };
  const small = !!subInfoText && (
    <Text style={{ fontSize: 13, color: surface.mutedForeground }}>{subInfoText}</Text>
  );
  if (description) {
    return (
      <>
        <Text style={main}>{description}</Text>
        {(!!infoText || small) && (
          <View style={{ marginTop: 12, gap: 8 }}>
            {!!infoText && <Text style={{ fontSize: 14, color: surface.mutedText }}>{infoText}</Text>}
            {small}
          </View>
        )}
      </>
    );
  }
  return (
    <>
      {infoText ? <Text style={main}>{infoText}</Text> : <View style={{ height: 8 }} />}
      {small}
    </>
  );
}

import type { ReactNode } from 'react';
import { View } from 'react-native';

import type { CourseTexts } from '@/features/courseContent/texts/chromeV3';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { type ThaiInputMode, type TypingContext, useUiStore } from '@/stores/uiStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface TypingToolsProps {
  context: TypingContext;
  mode: ThaiInputMode;
  canSwitchMode: boolean;
  texts: CourseTexts;
  label?: ReactNode;
  disabled: boolean;
}

/** Above a typing input: its label, and switches for hints and keyboard. */
export function TypingTools({ context, mode, canSwitchMode, texts, label, disabled }: TypingToolsProps) {
  const { surface } = useAppTheme();
  const { ghost, keyHint } = useUiStore((state) => state.typingHints[context]);
  const setTypingHintsAll = useUiStore((state) => state.setTypingHintsAll);
  const setThaiInputMode = useUiStore((state) => state.setThaiInputMode);
  const hasHints = ghost && (keyHint || mode === 'system');

  const switchMode = () => {
    if (mode === 'system') dismissKeyboard();
    setThaiInputMode(mode === 'screen' ? 'system' : 'screen');
  };
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
      <View style={{ flexGrow: 1, flexShrink: 1 }}>
        {typeof label === 'string' ? (
          <Text style={{ fontSize: 12, color: surface.mutedText }}>{label}</Text>
        ) : (
          label
        )}
      </View>
      {!disabled && (
        <>
          <ToolPill
            testID="thai-typing-hint"
            icon="lightbulb"
            isActive={hasHints}
            isSwitch
            onPress={() => setTypingHintsAll(context, !hasHints)}
          >
            {texts.thaiKeyboardHint}
          </ToolPill>
          {canSwitchMode && (
            <ToolPill testID="thai-typing-mode" icon="keyboard" onPress={switchMode}>
              {mode === 'screen' ? texts.thaiKeyboardUseSystem : texts.thaiKeyboardUseScreen}
            </ToolPill>
          )}
        </>
      )}
    </View>
  );
}

interface ToolPillProps {
  icon: VelmarionIconName;
  isActive?: boolean;
  /** Tells screen readers whether it is on. */
  isSwitch?: boolean;
  onPress: () => void;
  testID: string;
  children: string;
}

export function ToolPill({
  icon,
  isActive = false,
  isSwitch = false,
  onPress,
  testID,
  children,
}: ToolPillProps) {
  const { surface, brandPrimaryA10 } = useAppTheme();
  const color = isActive ? surface.primaryAccent : surface.text;
  return (
    <BareButton
      testID={testID}
      {...chosenProps(isSwitch ? isActive : undefined)}
      hitSlop={{ top: 6, bottom: 6 }}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        height: 32,
        paddingHorizontal: 12,
        borderRadius: 999,
        borderWidth: 1,
        borderColor: isActive ? surface.primaryAccent : surface.border,
        backgroundColor: isActive ? brandPrimaryA10 : surface.appBackground,
      }}
    >
      <VelmarionIcon name={icon} size={14} color={color} accessibilityLabel="" />
      <Text style={{ fontSize: 12, fontWeight: '500', color }}>{children}</Text>
    </BareButton>
  );
}

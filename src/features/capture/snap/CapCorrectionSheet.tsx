import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Pressable, ScrollView, StyleSheet, TextInput, View } from 'react-native';

import { SuggestionListItem } from '@/features/dictionary/search/SuggestionListItem';
import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { useBackHandler } from '@/platform/backHandler/useBackHandler';
import { SYSTEM_FONT } from '@/platform/fonts/systemFont';
import { dismissKeyboard, type KeyboardEvent, watchKeyboard } from '@/platform/keyboard/keyboard';
import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaFrame, useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { resolveKeyboardInsets } from '@/ui/layout/keyboardInsets';
import { useSheetPanelStyle, useSheetSafeAreaSides } from '@/ui/sheet/sheetLayout';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { standardSpring } from '@/ui/text/springs';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { type SelectCorrection, useCorrection } from './useCorrection';

const TOP_SHARE = 0.3;
const FOCUS_AFTER_MS = 280;
const CLOSING_MS = 260;

interface CapCorrectionSheetProps {
  visible: boolean;
  /** Comes after `onDismiss`, once the sheet has gone. */
  onSelect: SelectCorrection;
  onDismiss: () => void;
}

/** Lets somebody say which word it is. Each opening begins with an empty field. */
export function CapCorrectionSheet({ visible, ...sheet }: CapCorrectionSheetProps) {
  const [isDrawn, setIsDrawn] = useState(visible);
  if (visible && !isDrawn) setIsDrawn(true);
  if (!isDrawn) return null;
  return <DrawnSheet visible={visible} onClosed={() => setIsDrawn(false)} {...sheet} />;
}

function useKeyboardHeight(): number {
  const [height, setHeight] = useState(0);
  const frame = useSafeAreaFrame();
  const show = useEffectEvent((event: KeyboardEvent) =>
    setHeight(resolveKeyboardInsets(event, frame).bottom),
  );
  useEffect(
    () =>
      watchKeyboard({
        onShown: (event) => show(event),
        onHidden: () => setHeight(0),
      }),
    [],
  );
  return height;
}

/** From 0, out of sight, to 1. */
function useSheetMotion(visible: boolean, onClosed: () => void): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0));
  const closed = useEffectEvent(onClosed);
  useEffect(() => {
    if (visible) {
      Animated.spring(progress, {
        ...standardSpring.defaultSpatial,
        toValue: 1,
        useNativeDriver: USE_NATIVE_DRIVER,
      }).start();
      return;
    }
    const motion = { toValue: 0, duration: CLOSING_MS, useNativeDriver: USE_NATIVE_DRIVER };
    Animated.timing(progress, motion).start();
    // A hidden page draws no frames, yet the sheet has to go.
    const timer = setTimeout(() => closed(), CLOSING_MS);
    return () => clearTimeout(timer);
  }, [visible, progress]);
  return progress;
}

function DrawnSheet({
  visible,
  onClosed,
  onSelect,
  onDismiss,
}: CapCorrectionSheetProps & { onClosed: () => void }) {
  const { surface } = useAppTheme();
  const frame = useSafeAreaFrame();
  const insets = useSafeAreaInsets();
  const sides = useSheetSafeAreaSides();
  const panelStyle = useSheetPanelStyle();
  const keyboardHeight = useKeyboardHeight();
  const progress = useSheetMotion(visible, onClosed);
  const correction = useCorrection({ onSelect, onDismiss });
  const dismiss = () => {
    correction.cancel();
    dismissKeyboard();
    onDismiss();
  };
  useBackHandler(visible, dismiss);

  return (
    <View testID="cap-correction-overlay" style={[StyleSheet.absoluteFill, { zIndex: 50 }]}>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          {
            backgroundColor: surface.overlayBackground,
            opacity: progress.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolate: 'clamp' }),
          },
        ]}
      >
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Dismiss"
          onPress={dismiss}
          style={{ flex: 1, cursor: 'auto' }}
        />
      </Animated.View>
      <View
        testID="cap-correction-sheet-wrapper"
        style={[
          PASS_THROUGH,
          {
            position: 'absolute',
            top: TOP_SHARE * frame.height,
            left: sides.frame.left,
            right: sides.frame.right,
            bottom: keyboardHeight,
          },
        ]}
      >
        <Animated.View
          testID="cap-correction-sheet-column"
          style={[
            {
              flex: 1,
              gap: 12,
              paddingLeft: 20 + sides.content.left,
              paddingRight: 20 + sides.content.right,
              paddingBottom: keyboardHeight > 0 ? 12 : 24 + insets.bottom,
              borderTopLeftRadius: borderRadius.sheet,
              borderTopRightRadius: borderRadius.sheet,
              backgroundColor: surface.cardBackground,
              transform: [
                { translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [frame.height, 0] }) },
              ],
            },
            panelStyle,
          ]}
        >
          <Content {...correction} onDismiss={dismiss} />
        </Animated.View>
      </View>
    </View>
  );
}

type ContentProps = ReturnType<typeof useCorrection> & { onDismiss: () => void };

function Content(props: ContentProps) {
  const { query, suggestions, isLoading, choose, create, isCreating, onDismiss } = props;
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const wanted = query.trim();
  const hasNoMatch = !isLoading && suggestions.length === 0;
  return (
    <>
      <View
        style={{
          alignSelf: 'center',
          width: 32,
          height: 4,
          marginTop: 12,
          borderRadius: 999,
          backgroundColor: surface.border,
        }}
      />
      <View style={{ gap: 4 }}>
        <Text accessibilityRole="header" style={{ fontSize: 20, fontWeight: '600', color: surface.text }}>
          {t('correction.title')}
        </Text>
        <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('correction.subtitle')}</Text>
      </View>
      <SearchField {...props} />
      {hasNoMatch && (
        <Text style={{ fontSize: 14, color: surface.mutedText }}>
          {wanted ? t('correction.createHint') : t('correction.emptyHint')}
        </Text>
      )}
      <ScrollView keyboardShouldPersistTaps="handled" style={{ flex: 1 }}>
        {suggestions.map((suggestion, index) => (
          <SuggestionListItem
            key={`${suggestion.thai}-${index}`}
            {...suggestion}
            showDivider={index < suggestions.length - 1}
            onSelect={() => void choose(suggestion)}
          />
        ))}
      </ScrollView>
      <ToastAnchorView style={{ gap: 12 }}>
        {wanted !== '' && hasNoMatch && (
          <PrimaryButton
            tone="primary"
            testID="cap-correction-create"
            loading={isCreating}
            onPress={() => void create()}
          >
            {t('correction.createLabel', { query: wanted })}
          </PrimaryButton>
        )}
        <SecondaryPressable testID="cap-correction-cancel" size="lg" onPress={onDismiss}>
          {t('correction.cancel')}
        </SecondaryPressable>
      </ToastAnchorView>
    </>
  );
}

function SearchField({ query, type, isLoading }: ContentProps) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const [isFocused, setIsFocused] = useState(false);
  const input = useRef<TextInput>(null);
  useEffect(() => {
    // Once the sheet is up: the keyboard would make it jump.
    const timer = setTimeout(() => input.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 48,
        paddingHorizontal: 14,
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: isFocused ? surface.primary : surface.border,
      }}
    >
      <VelmarionIcon
        name={isLoading ? 'hourglass_top' : 'search'}
        size={20}
        color={surface.mutedText}
        accessibilityLabel=""
      />
      <TextInput
        ref={input}
        value={query}
        onChangeText={type}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        placeholder={t('correction.inputPlaceholder')}
        placeholderTextColor={surface.mutedForeground}
        accessibilityLabel={t('correction.inputPlaceholder')}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        maxFontSizeMultiplier={1.2}
        style={{
          flex: 1,
          minWidth: 0,
          height: 48,
          fontSize: 17,
          color: surface.text,
          outlineWidth: 0,
          fontFamily: SYSTEM_FONT,
        }}
      />
    </View>
  );
}

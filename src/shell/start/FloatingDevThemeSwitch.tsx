import { Pressable, View } from 'react-native';

import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useThemeStore } from '@/ui/theme/themeStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const SIZE = 52;

/** For developers: shows the app in the other theme without changing the stored one. */
export function FloatingDevThemeSwitch() {
  const { resolvedTheme, isDark, previewMode, effectiveMode, surface } = useAppTheme();
  const setPreviewMode = useThemeStore((state) => state.setPreviewMode);
  const clearPreviewMode = useThemeStore((state) => state.clearPreviewMode);
  const { bottom } = useSafeAreaInsets();
  const source = effectiveMode === 'system' ? 'SYS' : 'DEV';
  return (
    <View
      style={[
        PASS_THROUGH,
        {
          position: 'absolute',
          right: 16,
          bottom: bottom + 84,
          zIndex: 9999,
        },
      ]}
    >
      <Pressable
        testID={`dev-theme-switch-${resolvedTheme}`}
        accessibilityRole="button"
        accessibilityLabel={`Toggle theme — currently ${resolvedTheme}`}
        onPress={() => setPreviewMode(isDark ? 'light' : 'dark')}
        onLongPress={clearPreviewMode}
        style={{
          width: SIZE,
          height: SIZE,
          borderRadius: SIZE / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: surface.elevatedBackground,
          borderWidth: 1,
          borderColor: surface.border,
        }}
      >
        <VelmarionIcon
          name={isDark ? 'light_mode' : 'dark_mode'}
          size={20}
          color={surface.icon}
          accessibilityLabel=""
        />
        <Text style={{ fontSize: 8, lineHeight: 10, color: surface.mutedText }}>
          {previewMode ? 'PREVIEW' : source}
        </Text>
      </Pressable>
    </View>
  );
}

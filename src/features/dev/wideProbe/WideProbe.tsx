import { Stack } from 'expo-router';
import { useState } from 'react';
import { Pressable, ScrollView, TextInput, useWindowDimensions, View } from 'react-native';

import { usePageName } from '@/platform/pageFocus/pageFocus';
import { getWindowTier } from '@/ui/layout/windowTiers';
import { appCardStyle } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { CqBox } from './CqBox';

const TITLE = 'Wide probe';

/** Of the width as the platform gives it, not rounded. */
export const tierOf = getWindowTier;

/** Whatever folding, unfolding or turning the device takes away here would be lost on other pages too. */
export function WideProbe() {
  const { surface, isDark } = useAppTheme();
  const { width, height, scale, fontScale } = useWindowDimensions();
  const [mountedAt] = useState(() => new Date().toISOString());
  const [count, setCount] = useState(0);
  const [text, setText] = useState('');
  usePageName(TITLE);
  const line = { fontSize: 14, color: surface.mutedText };
  return (
    <ScrollView
      style={{ flex: 1, backgroundColor: surface.appBackground }}
      contentContainerStyle={{ gap: 12, padding: 16 }}
    >
      <Stack.Screen options={{ title: TITLE }} />
      <Text testID="probe-dims" style={{ fontSize: 24, fontWeight: '700', color: surface.text }}>
        {`${Math.round(width)} × ${Math.round(height)} → ${tierOf(width)}`}
      </Text>
      <Text style={line}>{`scale ${scale} · fontScale ${fontScale}`}</Text>
      <Text testID="probe-mounted" style={line}>
        {`mountedAt ${mountedAt}`}
      </Text>
      <Pressable
        accessibilityRole="button"
        testID="probe-inc"
        onPress={() => setCount(count + 1)}
        style={[appCardStyle(surface, isDark), { padding: 16 }]}
      >
        <Text testID="probe-count" style={{ fontSize: 16, color: surface.text }}>
          {`count = ${count}（点一下加一）`}
        </Text>
      </Pressable>
      <TextInput
        testID="probe-input"
        accessibilityLabel="输入测试"
        placeholder="随便输入一些字，折叠、展开或旋转后看看还在不在"
        placeholderTextColor={surface.mutedForeground}
        value={text}
        onChangeText={setText}
        style={{
          minHeight: 48,
          paddingHorizontal: 12,
          borderRadius: 12,
          borderWidth: 1,
          borderColor: surface.border,
          fontSize: 16,
          color: surface.text,
        }}
      />
      <ScrollView horizontal>
        <View style={{ gap: 12 }}>
          <CqBox width={320} />
          <CqBox width={520} />
        </View>
      </ScrollView>
    </ScrollView>
  );
}

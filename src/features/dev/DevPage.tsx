import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { Pressable, ScrollView, View } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { goBackOr } from '@/shell/routing/goBackOr';
import { TabGlassHeader, tabFloatingGlassScrollPaddingTop } from '@/ui/header/glassHeader';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface DevPageProps {
  title: string;
  /** Where Back leads from a page that was opened by its address. */
  parent: Href;
  testID: string;
  children: ReactNode;
}

/** A page for developers: its few words stand in the code, not in the text tables. */
export function DevPage({ title, parent, testID, children }: DevPageProps) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  return (
    <View testID={testID} style={{ flex: 1, backgroundColor: surface.appBackground }}>
      <TabGlassHeader
        floating
        title={title}
        left={
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Back"
            hitSlop={8}
            onPress={() => goBackOr(parent)}
          >
            <VelmarionIcon name="arrow_back_ios_new" size={18} color={surface.icon} accessibilityLabel="" />
          </Pressable>
        }
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        contentContainerStyle={{
          gap: 24,
          paddingTop: tabFloatingGlassScrollPaddingTop(insets.top),
          paddingBottom: insets.bottom + 24,
          paddingHorizontal: 20,
        }}
      >
        {children}
      </ScrollView>
    </View>
  );
}

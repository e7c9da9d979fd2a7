import { Drawer } from 'expo-router/drawer';
import { lazy, type ReactElement, Suspense } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { downloadPart } from '@/platform/downloadPart';
import { ScreenErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { Spinner } from '@/ui/states/Spinner';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const DRAWER_SHARE = 0.86;
const MAX_DRAWER_WIDTH = 360;

const ConversationHistoryDrawer = lazy(async () => {
  const part = await downloadPart(() => import('../history/ConversationHistoryDrawer'));
  return { default: part.ConversationHistoryDrawer };
});

const SceneLayout = ({ children }: { children: ReactElement }) => (
  <ScreenErrorBoundary>{children}</ScreenErrorBoundary>
);

/** Around the tutor: narrow windows keep its history in a drawer. */
export function TutorDrawerLayout() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const { width } = useWindowSize();
  return (
    <View style={{ flex: 1, overflow: 'hidden' }}>
      <Drawer
        screenLayout={SceneLayout}
        drawerContent={({ navigation }) => (
          <Suspense fallback={<Spinner color={surface.primary} style={{ flex: 1 }} />}>
            <ConversationHistoryDrawer navigation={navigation} />
          </Suspense>
        )}
        screenOptions={{
          headerShown: false,
          drawerPosition: 'left',
          drawerType: 'slide',
          swipeEnabled: false,
          overlayColor: surface.overlayBackground,
          overlayAccessibilityLabel: t('close'),
          drawerStyle: {
            width: Math.min(width * DRAWER_SHARE, MAX_DRAWER_WIDTH),
            backgroundColor: surface.appBackground,
          },
          sceneStyle: { backgroundColor: surface.appBackground },
        }}
      />
    </View>
  );
}

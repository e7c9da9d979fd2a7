import { Redirect } from 'expo-router';
import { BottomTabBar, type BottomTabBarProps, Tabs } from 'expo-router/js-tabs';
import { type ReactElement, useEffect } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { requiresPhoneBinding } from '@/auth/accountService';
import { useSession } from '@/auth/SessionProvider';
import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { whenScreensAreHere } from '@/platform/screenDownloads';
import { useAuthStore } from '@/stores/authStore';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { CenteredScreen } from '@/ui/layout/contentColumns';
import { ScreenErrorBoundary } from '@/ui/layout/ErrorBoundary';
import {
  getContentAreaWidth,
  getTabNavWidth,
  getTabWideLayout,
  isTabFullWidth,
  tabRouteNameOf,
} from '@/ui/layout/tabLayout';
import { useHasBottomTabBar, useWindowSize } from '@/ui/layout/windowTiers';
import { ErrorState } from '@/ui/states/PageFlowState';
import { getTabBarIconColors } from '@/ui/theme/themeColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { preloadSlot } from '../slots';
import { WideNavBar } from './WideNavBar';

const PRELOAD_DELAY_MS = 300;

const TABS = [
  { name: '(home)', titleKey: 'pageTitles.dashboard', icon: 'home', testID: 'tab-study' },
  { name: 'course', titleKey: 'course', icon: 'menu_book', testID: 'tab-course' },
  { name: 'explore', titleKey: 'explore', icon: 'explore', testID: undefined },
  { name: 'profile', titleKey: 'pageTitles.settings', icon: 'person', testID: undefined },
] as const satisfies { name: string; titleKey: string; icon: VelmarionIconName; testID?: string }[];

/**
 * Fetches the code that a next screen will want, piece by piece: on a slow line, all at once would hold up the screen that
 * is opened meanwhile.
 */
function usePreloading() {
  useEffect(() => {
    const timer = setTimeout(async () => {
      for (const preload of preloadSlot.entries()) {
        await whenScreensAreHere();
        // Whoever needs what couldn't be had loads it again.
        await Promise.allSettled([preload()]);
      }
    }, PRELOAD_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
}

/** The signed-in home of the app. In the China edition only for people whose phone number is verified. */
export function TabLayout() {
  const { isUnboundRestoredSession } = useSession();
  const user = useAuthStore((state) => state.user);
  const userFetchFailed = useAuthStore((state) => state.userFetchFailed);
  usePreloading();

  if (isCnRegion() && !user) return userFetchFailed ? <UserMissing /> : <UserLoading />;
  if (isCnRegion() && isUnboundRestoredSession) return <Redirect href="/(auth)/login" />;
  if (requiresPhoneBinding(user)) {
    return <Redirect href={{ pathname: '/(auth)/phone-otp', params: { mode: 'bind' } }} />;
  }
  return <TabScreens />;
}

function UserLoading() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.appBackground,
      }}
    >
      <ActivityIndicator size="large" color={surface.primaryAccent} accessibilityLabel={t('loading')} />
    </View>
  );
}

function UserMissing() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ flex: 1, paddingTop: top, backgroundColor: surface.appBackground }}>
      <ErrorState
        testID="tabs-profile-error"
        title={t('error')}
        description={t('networkCheckRetry')}
        onRetry={() => void useAuthStore.getState().fetchUser(true)}
      />
    </View>
  );
}

interface SceneProps {
  route: { name: string };
  children: ReactElement;
}

function TabScene({ route, children }: SceneProps) {
  const { width, tier } = useWindowSize();
  const insets = useSafeAreaInsets();
  const hasBottomTabBar = useHasBottomTabBar();
  const contentAreaWidth = getContentAreaWidth(width, getTabNavWidth(tier, 'js-tabs'), insets);
  const fullWidth = isTabFullWidth(tabRouteNameOf(route.name), getTabWideLayout(width, contentAreaWidth));
  return (
    <CenteredScreen fullWidth={fullWidth} besideWideNav={!hasBottomTabBar} role="main">
      <ScreenErrorBoundary>{children}</ScreenErrorBoundary>
    </CenteredScreen>
  );
}

function TabNavigation(props: BottomTabBarProps) {
  const { tier } = useWindowSize();
  if (useHasBottomTabBar()) return <BottomTabBar {...props} />;
  return <WideNavBar {...props} variant={tier === 'expanded' ? 'sidebar' : 'rail'} />;
}

const drawTabNavigation = (props: BottomTabBarProps) => <TabNavigation {...props} />;

function TabScreens() {
  const { t } = useTranslation('nav');
  const { surface, resolvedTheme } = useAppTheme();
  const hasBottomTabBar = useHasBottomTabBar();
  const tint = getTabBarIconColors(resolvedTheme);
  const iconSize = hasBottomTabBar ? 24 : 22;
  return (
    <Tabs
      tabBar={drawTabNavigation}
      screenLayout={TabScene}
      screenOptions={{
        headerShown: false,
        tabBarPosition: hasBottomTabBar ? 'bottom' : 'left',
        tabBarActiveTintColor: tint.active,
        tabBarInactiveTintColor: tint.inactive,
        // Chinese letters need more height than the bar leaves, and would lose their feet.
        tabBarLabelStyle: { flexShrink: 0 },
        tabBarStyle: { backgroundColor: surface.appBackground, borderTopWidth: 0, elevation: 0 },
        sceneStyle: { backgroundColor: surface.appBackground },
      }}
    >
      {TABS.map(({ name, titleKey, icon, testID }) => (
        <Tabs.Screen
          key={name}
          name={name}
          options={{
            title: t(titleKey),
            tabBarButtonTestID: testID,
            // The title alone names the button.
            tabBarIcon: ({ color }) => (
              <VelmarionIcon name={icon} size={iconSize} color={color as string} accessibilityLabel="" />
            ),
          }}
        />
      ))}
    </Tabs>
  );
}

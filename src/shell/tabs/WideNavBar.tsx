import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { CommonActions } from 'expo-router/react-navigation';
import { type ReactNode, Suspense } from 'react';
import { Image, type StyleProp, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { getAccountDisplayName, getAccountIdentifierName, getAccountInitial } from '@/stores/accountDisplay';
import { type SessionUser, useAuthStore } from '@/stores/authStore';
import { BareButton } from '@/ui/buttons/BareButton';
import {
  LOWEST_UPRIGHT_WINDOW,
  WIDE_NAV_RAIL_TOP_PADDING,
  WIDE_NAV_RAIL_WIDTH,
  WIDE_NAV_SIDEBAR_TOP_PADDING,
  WIDE_NAV_SIDEBAR_WIDTH,
} from '@/ui/layout/layoutConstants';
import { tabRouteNameOf } from '@/ui/layout/tabLayout';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import mark from '../../../assets/images/splash-mark.png';

type Variant = 'rail' | 'sidebar';

interface WideNavBarProps extends Pick<BottomTabBarProps, 'state' | 'descriptors' | 'navigation' | 'insets'> {
  variant: Variant;
}

const ICON_SIZE = 22;

const BAR = {
  rail: { width: WIDE_NAV_RAIL_WIDTH, side: 0, top: WIDE_NAV_RAIL_TOP_PADDING, bottom: 20 },
  sidebar: { width: WIDE_NAV_SIDEBAR_WIDTH, side: 16, top: WIDE_NAV_SIDEBAR_TOP_PADDING, bottom: 24 },
};

/** On a phone lying on its side, or the account would stand half below the window. */
const LOW_GAP = 12;

const ITEM: Record<Variant, { radius: number; style: ViewStyle; fontSize: number }> = {
  rail: {
    radius: 20,
    style: { width: 64, alignItems: 'center', gap: 4, paddingVertical: 10, paddingHorizontal: 4 },
    fontSize: 11,
  },
  sidebar: {
    radius: 999,
    style: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 18 },
    fontSize: 15,
  },
};

/** The navigation beside the page, where the window has room for it. */
export function WideNavBar({ state, descriptors, navigation, insets, variant }: WideNavBarProps) {
  const { t } = useTranslation('nav');
  const { surface } = useAppTheme();
  const user = useAuthStore((auth) => auth.user);
  const isLow = useWindowSize().height < LOWEST_UPRIGHT_WINDOW;
  const { width, side, ...roomy } = BAR[variant];
  const { top, bottom } = isLow ? { top: LOW_GAP, bottom: LOW_GAP } : roomy;
  const item = ITEM[variant];
  const inactiveColor = variant === 'rail' ? surface.mutedForeground : surface.mutedText;

  const open = (route: (typeof state.routes)[number], current: boolean) => {
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (current || event.defaultPrevented) return;
    navigation.dispatch({ ...CommonActions.navigate(route.name, route.params), target: state.key });
  };

  return (
    <View
      testID={`wide-nav-${variant}`}
      role="navigation"
      accessibilityLabel={t('navigation')}
      style={{
        // A phone lying on its side may have its notch there.
        width: width + insets.left,
        height: '100%',
        alignItems: variant === 'rail' ? 'center' : undefined,
        paddingTop: top + insets.top,
        paddingBottom: bottom + insets.bottom,
        paddingLeft: side + insets.left,
        paddingRight: side,
        borderRightWidth: 1,
        borderRightColor: surface.border,
        backgroundColor: surface.appBackground,
      }}
    >
      <Head variant={variant} gapBelow={isLow ? LOW_GAP : 28} />
      <View style={{ gap: variant === 'rail' && !isLow ? 8 : 4 }}>
        {state.routes.map((route, index) => {
          const { options } = descriptors[route.key];
          const current = index === state.index;
          const color = current ? surface.appBackground : inactiveColor;
          const title = options.title ?? route.name;
          const restingWeight = variant === 'rail' ? '400' : '500';
          return (
            <WideNavItem
              key={route.key}
              testID={`wide-nav-item-${tabRouteNameOf(route.name)}`}
              label={title}
              current={current}
              radius={item.radius}
              style={item.style}
              onPress={() => open(route, current)}
            >
              {options.tabBarIcon?.({ focused: current, color, size: ICON_SIZE })}
              <Text
                numberOfLines={1}
                style={{ fontSize: item.fontSize, fontWeight: current ? '600' : restingWeight, color }}
              >
                {title}
              </Text>
            </WideNavItem>
          );
        })}
      </View>
      {user && <Account user={user} variant={variant} />}
    </View>
  );
}

function Head({ variant, gapBelow }: { variant: Variant; gapBelow: number }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        marginBottom: gapBelow,
        paddingHorizontal: variant === 'sidebar' ? 14 : 0,
      }}
    >
      <Image
        testID="wide-nav-logo"
        source={mark}
        accessibilityLabel="Velmarion"
        style={{ width: 30, height: 30, borderRadius: 8 }}
      />
      {variant === 'sidebar' && (
        <Text style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>Velmarion</Text>
      )}
    </View>
  );
}

interface WideNavItemProps {
  testID: string;
  label: string;
  current: boolean;
  onPress: () => void;
  radius: number;
  style: StyleProp<ViewStyle>;
  /** For a tint under the pointer, which the app doesn't draw. */
  foreground?: string;
  children: ReactNode;
}

export function WideNavItem({ testID, label, current, onPress, radius, style, children }: WideNavItemProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityRole="link"
      accessibilityLabel={label}
      aria-current={current ? 'page' : undefined}
      onPress={onPress}
      style={[style, { borderRadius: radius }, current && { backgroundColor: surface.text }]}
    >
      {children}
    </BareButton>
  );
}

function Account({ user, variant }: { user: SessionUser; variant: Variant }) {
  const { surface } = useAppTheme();
  const size = variant === 'rail' ? 34 : 32;
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        marginTop: 'auto',
        paddingHorizontal: variant === 'sidebar' ? 12 : 0,
      }}
    >
      <View
        testID="wide-nav-avatar"
        style={{
          width: size,
          height: size,
          borderRadius: size / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: surface.muted,
        }}
      >
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
          {getAccountInitial(user)}
        </Text>
      </View>
      {variant === 'sidebar' && (
        <Text numberOfLines={1} style={{ flex: 1, fontSize: 14, color: surface.mutedText }}>
          {getAccountIdentifierName(user) ?? (
            <Suspense>
              <NamelessUser user={user} />
            </Suspense>
          )}
        </Text>
      )}
    </View>
  );
}

/** Apart, since its texts have to be fetched and hardly anybody needs them. */
function NamelessUser({ user }: { user: SessionUser }) {
  const { t } = useTranslation('settings');
  return getAccountDisplayName(user, {
    user: t('account.userFallback'),
    appleUser: t('account.appleUserFallback'),
  });
}

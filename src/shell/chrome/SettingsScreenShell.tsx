import { type ReactElement, type ReactNode, use } from 'react';
import { type RefreshControlProps, ScrollView, View } from 'react-native';

import { SCROLL_MAKES_ROOM } from '@/platform/keyboard/scrollRoom';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useKeyboardBottomInset } from '@/ui/layout/keyboardInsets';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { PaneStackContext } from './paneStack';
import { useLargeTitleScrollRoot, useSubpageScroll } from './subpageScroll';
import { SubpageTopBar } from './SubpageTopBar';

interface SettingsScreenShellProps {
  title: string;
  /** Below the large title. */
  description?: string;
  children?: ReactNode;
  onBack?: () => void;
  refreshControl?: ReactElement<RefreshControlProps>;
  right?: ReactNode;
  rightItemsIOS?: unknown;
  testID?: string;
}

/** The page of every settings-like screen: a large title above a sheet of sections. */
export function SettingsScreenShell({
  title,
  description,
  children,
  onBack,
  refreshControl,
  right,
  rightItemsIOS,
  testID,
}: SettingsScreenShellProps) {
  const { surface } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  const column = useColumnScrollStyles();
  const isPaneRoot = use(PaneStackContext)?.isPaneRoot === true;
  const { onScroll, onTitleLayout, titleVisible, scrolled } = useSubpageScroll();
  const root = useLargeTitleScrollRoot();
  const keyboard = useKeyboardBottomInset();
  return (
    <View
      testID={testID}
      style={{
        flex: 1,
        paddingBottom: SCROLL_MAKES_ROOM ? 0 : keyboard.inset,
        backgroundColor: surface.appBackground,
      }}
    >
      <SubpageTopBar
        mode="list"
        title={title}
        titleVisible={titleVisible}
        scrolled={scrolled}
        onBack={onBack}
        right={right}
        rightItemsIOS={rightItemsIOS}
        testID={testID}
      />
      <ScrollView
        {...root.scrollRootProps}
        style={[{ flex: 1 }, column.style]}
        contentContainerStyle={[root.contentFill, { paddingTop: 8 }, column.contentContainerStyle]}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        refreshControl={refreshControl}
        onScroll={onScroll}
        scrollEventThrottle={16}
      >
        <View
          onLayout={onTitleLayout}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 12,
            marginHorizontal: 20,
            marginBottom: 24,
          }}
        >
          <NumberHero title={title} style={{ flexShrink: 1, flexGrow: 1 }} />
          {isPaneRoot && right}
        </View>
        {description !== undefined && (
          <Text
            style={{
              marginTop: -12,
              marginHorizontal: 20,
              marginBottom: 24,
              fontSize: 15,
              lineHeight: 22,
              color: surface.mutedText,
            }}
          >
            {description}
          </Text>
        )}
        <PageSheet
          extendBelow={root.extendBelow}
          style={{ flexGrow: 1, gap: 16, paddingBottom: Math.max(bottom, 24) - root.bottomInset }}
        >
          {children}
        </PageSheet>
      </ScrollView>
      {root.headerProbe}
    </View>
  );
}

interface SettingsSectionHeaderProps {
  title: string;
  description?: string;
  trailing?: ReactNode;
}

export function SettingsSectionHeader({ title, description, trailing }: SettingsSectionHeaderProps) {
  const { surface } = useAppTheme();
  const heading = <Text style={{ fontSize: 14, fontWeight: '600', color: surface.mutedText }}>{title}</Text>;
  return (
    <View style={{ gap: 4, paddingVertical: 8 }}>
      {trailing ? (
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
          {heading}
          {trailing}
        </View>
      ) : (
        heading
      )}
      {!!description && (
        <Text style={{ fontSize: 12, lineHeight: 18, color: surface.mutedText }}>{description}</Text>
      )}
    </View>
  );
}

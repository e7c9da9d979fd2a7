import { Stack } from 'expo-router';
import { type ReactNode, use } from 'react';
import { View } from 'react-native';

import { useStableCallback } from '@/platform/useStableCallback';
import { hasNode } from '@/ui/hasNode';
import { useHeaderSlot } from '@/ui/header/headerSlots';
import { nativeBackButton, nativeCloseButton } from '@/ui/header/nativeHeaderButtons';
import {
  nativeOpaqueHeaderOptions,
  noHeaderTitle,
  useColumnHeaderOptions,
} from '@/ui/header/stackHeaderOptions';
import { partTestID } from '@/ui/layout/testIds';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type StudySettingsFlags, studySettingsButtonSlot } from '../slots';
import { PaneStackContext } from './paneStack';
import { useSubpageBack } from './useSubpageBack';

interface SubpageTopBarProps {
  title: string;
  /** Drawn in place of the title, such as a session's progress. */
  titleNode?: ReactNode;
  /** A list has its large title in the page, a detail page its title in the bar. */
  mode: 'list' | 'detail';
  titleVisible?: boolean;
  scrolled?: boolean;
  /** A detail page with a large title of its own in the page. */
  contentHero?: boolean;
  leading?: 'back' | 'close' | 'none';
  onBack?: () => void;
  right?: ReactNode;
  /** Adds the study settings button, which offers these settings. */
  settings?: StudySettingsFlags;
  /** For the header of another platform. */
  rightItemsIOS?: unknown;
  testID?: string;
}

function RightSide({ settings, children }: { settings?: StudySettingsFlags; children?: ReactNode }) {
  const [SettingsButton] = studySettingsButtonSlot.useEntries();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center' }}>
      {children}
      {settings && SettingsButton && <SettingsButton {...settings} />}
    </View>
  );
}

/** Draws nothing: it sets the header of the stack that the screen stands in. */
export function SubpageTopBar({
  title,
  titleNode,
  mode,
  titleVisible = false,
  contentHero = false,
  leading = 'back',
  onBack,
  right,
  settings,
  testID,
}: SubpageTopBarProps) {
  const { surface } = useAppTheme();
  const columnOptions = useColumnHeaderOptions();
  const isPaneRoot = use(PaneStackContext)?.isPaneRoot === true;
  const goBack = useStableCallback(useSubpageBack(onBack));
  const rightSlot = useHeaderSlot(<RightSide settings={settings}>{right}</RightSide>);
  const titleSlot = useHeaderSlot(titleNode);
  // The navigator draws itself anew with new options, so these must not follow each change of what the slots show.
  const hasTitleNode = hasNode(titleNode);
  const hasRight = !!(right || settings);
  const leadingControl = isPaneRoot ? 'none' : leading;
  const backTestID = partTestID(testID, '-back');
  const titleInPage = (contentHero || mode === 'list') && !titleVisible;
  const titleOptions = hasTitleNode
    ? {
        headerTitle: () => titleSlot,
        headerTitleAlign: 'center' as const,
        headerTitleContainerStyle: undefined,
      }
    : {
        headerTitle: titleInPage || !title ? noHeaderTitle : title,
        headerTitleAlign: undefined,
        // In browsers a title would run under the buttons, were it not cut short for them.
        headerTitleContainerStyle: { flexShrink: 1 },
        headerRightContainerStyle: { ...columnOptions.headerRightContainerStyle, minWidth: 'max-content' },
      };

  const leftOptions = {
    none: { headerLeft: () => null },
    close: nativeCloseButton(goBack, backTestID),
    back: nativeBackButton({ onPress: goBack, testID: backTestID }),
  };
  return (
    <Stack.Screen
      options={{
        ...nativeOpaqueHeaderOptions(surface),
        ...columnOptions,
        ...leftOptions[leadingControl],
        header: undefined,
        headerShown: !isPaneRoot,
        ...titleOptions,
        headerTintColor: surface.icon,
        headerTitleStyle: { color: surface.text, fontWeight: '600' },
        headerLargeTitleEnabled: false,
        headerBackVisible: false,
        headerBackButtonDisplayMode: 'minimal',
        headerRight: hasRight ? () => rightSlot : undefined,
      }}
    />
  );
}

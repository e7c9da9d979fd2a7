import { useId, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { useLayoutSize } from '@/ui/layout/windowTiers';
import { SheetSection } from '@/ui/rows/SheetSection';
import { PAGE_SHEET_PADDING, PageSheet } from '@/ui/sheet/PageSheet';
import { WideFooter } from '@/ui/states/WideFooter';
import { Hairline } from '@/ui/surfaces/Hairline';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { useFabClearance, useToastBottomAnchorHeight } from '@/ui/toast/toastAnchors';

import { SetupChoices } from './SetupChoices';
import {
  AllMastered,
  GridRow,
  Head,
  StartButton,
  StartError,
  TopBar,
  type TrainingSetupProps,
} from './setupParts';

/** One page that scrolls, with its button below. */
export function StackedSetup(props: TrainingSetupProps) {
  const { allMastered = false, grid } = props;
  const column = useColumnScrollStyles();
  const scroll = useSubpageScroll();
  const isPhone = useLayoutSize().tier === 'compact';
  const [footerHeight, setFooterHeight] = useState(0);
  const anchorId = useId();
  const { bottom } = useSafeAreaInsets();
  const roomBelow = allMastered ? PAGE_SHEET_PADDING + bottom : PAGE_SHEET_PADDING;
  const clearance = useFabClearance(anchorId, roomBelow, footerHeight);
  const isFocused = useScreenFocused();
  useToastBottomAnchorHeight(isFocused && isPhone && !allMastered ? footerHeight : null, anchorId);
  return (
    <>
      <TopBar {...props} scroll={scroll} />
      <ScrollView
        testID="training-setup-scroll"
        onScroll={scroll.onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        style={[{ flex: 1 }, column.style]}
        contentContainerStyle={[{ flexGrow: 1 }, column.contentContainerStyle]}
      >
        <Head {...props} scroll={scroll} margin={20} />
        <View style={isPhone ? { flexGrow: 1, minHeight: 28 } : { height: 28 }} />
        <PageSheet testID="training-setup-sheet" style={{ paddingBottom: clearance }}>
          <SheetSection>
            {allMastered && <AllMastered {...props} />}
            {grid && <GridRow>{grid}</GridRow>}
            <SetupChoices {...props} />
          </SheetSection>
          <StartError {...props} />
        </PageSheet>
      </ScrollView>
      {!allMastered && (
        <View onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>
          {isPhone ? <PhoneFooter {...props} /> : <Footer {...props} />}
        </View>
      )}
    </>
  );
}

function PhoneFooter(props: TrainingSetupProps) {
  const { surface } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <View testID="training-setup-phone-footer" style={{ backgroundColor: surface.cardBackground }}>
      <Hairline />
      <View style={{ paddingTop: 12, paddingHorizontal: 20, paddingBottom: bottom + 16 }}>
        <StartButton {...props} />
      </View>
    </View>
  );
}

function Footer(props: TrainingSetupProps) {
  const column = useColumnScrollStyles();
  return (
    <View testID="training-setup-footer-host">
      <WideFooter
        testID="training-setup-footer"
        spanStyle={column.style}
        primaryAction={<StartButton {...props} />}
      />
    </View>
  );
}

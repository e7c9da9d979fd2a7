import { ScrollView } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { useClaimFloatingBall } from '@/stores/navigationStore';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { SheetSection } from '@/ui/rows/SheetSection';
import { PageSheet } from '@/ui/sheet/PageSheet';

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

/** The figures beside the grid. */
export function SplitSetup(props: TrainingSetupProps) {
  const { allMastered = false, grid } = props;
  const { bottom } = useSafeAreaInsets();
  const scroll = useSubpageScroll();
  useClaimFloatingBall('splitFrame', useScreenFocused());
  const paneProps = {
    showsVerticalScrollIndicator: false,
    style: { flex: 1 },
    contentContainerStyle: { paddingBottom: bottom + 24 },
  };
  const choices = (
    <>
      <SetupChoices {...props} />
      <StartError {...props} />
    </>
  );
  return (
    <ListDetailFrame
      testID="training-setup"
      header={<TopBar {...props} scroll={scroll} right={!allMastered && <StartButton {...props} fit />} />}
      list={
        <ScrollView
          {...paneProps}
          testID="training-setup-pane-left"
          onScroll={scroll.onScroll}
          scrollEventThrottle={16}
        >
          <Head {...props} scroll={scroll} margin={8} />
          {grid && (
            <PageSheet testID="training-setup-settings-sheet" style={{ marginTop: 28 }}>
              {choices}
            </PageSheet>
          )}
        </ScrollView>
      }
      detail={
        <ScrollView {...paneProps} testID="training-setup-pane-right">
          <PageSheet testID="training-setup-sheet">
            <SheetSection>
              {allMastered && <AllMastered {...props} />}
              {grid ? <GridRow>{grid}</GridRow> : choices}
            </SheetSection>
          </PageSheet>
        </ScrollView>
      }
    />
  );
}

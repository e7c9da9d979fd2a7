import { render, screen } from '@testing-library/react-native';
import { memo, type ReactElement } from 'react';
import { Text } from 'react-native';

import { withInsets } from '@/platform/safeArea/testInsets';

import {
  tabFloatingGlassScrollPaddingTop,
  TabGlassHeader,
  tabGlassHeaderCenterMaxWidth,
  tabGlassHeaderContentInsetTop,
} from './glassHeader';
import { splitGlassStyles } from './GlassSurface';
import { useHeaderSlot } from './headerSlots';
import { TabSceneColumn } from './TabSceneColumn';

test('the header covers its pills and the status bar', () => {
  expect([tabGlassHeaderContentInsetTop(24), tabFloatingGlassScrollPaddingTop(24)]).toEqual([80, 88]);
});

test.each([
  [390, { left: 0, right: 0 }, 358],
  [390, { left: 1, right: 1 }, 254],
  [390, { left: 1, right: 2 }, 150],
  [300, { left: 1, right: 2 }, 120], // never narrower
])('%i wide with pills %j leaves %i in the middle', (width, pills, room) => {
  expect(tabGlassHeaderCenterMaxWidth(width, pills)).toBe(room);
});

test('a growing surface fills what places it', () => {
  const { outer, inner } = splitGlassStyles([{ flexGrow: 1, height: 44 }, { marginTop: 4 }]);
  expect(outer).toEqual({ flexGrow: 1, marginTop: 4 });
  expect(inner).toMatchObject({ flex: 1, height: 44 });
});

test('the list of items wins over the single one, and the centre over the title', () => {
  render(
    <TabGlassHeader
      title="Title"
      center={<Text>Centre</Text>}
      right={<Text>Single</Text>}
      rightItems={[<Text key="a">A</Text>, <Text key="b">B</Text>]}
    />,
  );
  expect(screen.queryByText('Single')).toBeNull();
  expect(screen.queryByText('Title')).toBeNull();
  expect(screen.getByText('Centre')).toBeTruthy();
  expect(screen.getByText('B')).toBeTruthy();
});

test('a header slot shows new content without its header being drawn again', () => {
  let headerDraws = 0;
  const Header = memo(function Header({ slot }: { slot: ReactElement }) {
    headerDraws++;
    return slot;
  });
  function Screen({ count }: { count: number }) {
    return <Header slot={useHeaderSlot(<Text>{`${count} new`}</Text>)} />;
  }
  const { rerender } = render(<Screen count={1} />);
  rerender(<Screen count={2} />);
  expect(screen.getByText('2 new')).toBeTruthy();
  expect(headerDraws).toBe(1);
});

test.each([
  ['course', 24, true],
  ['profile', 0, false],
  ['index', 24, false],
  ['explore', 24, false],
] as const)('the %s tab below a status bar of %i: scrim %s', (routeName, top, hasScrim) => {
  render(<TabSceneColumn routeName={routeName} />, withInsets({ top }));
  expect(screen.queryByTestId('tab-status-bar-scrim') !== null).toBe(hasScrim);
});

import { fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet, Text } from 'react-native';

import { withInsets } from '@/platform/safeArea/testInsets';

import { PanelContentArea } from '../layout/contentColumns';
import { type ActionsPlace, actionsAnchorTop } from './actionsAnchor';
import { EmptyState, ErrorState, LoadingState } from './PageFlowState';
import { cardSplitFabInPane } from './questionColumn';
import { StatusScaffold } from './StatusScaffold';

function resize(width: number, height = 800) {
  const size = { width, height, scale: 1, fontScale: 1 };
  Dimensions.set({ window: size, screen: size });
}

beforeEach(() => resize(390));

const styleOf = (testID: string) => StyleSheet.flatten(screen.getByTestId(testID).props.style);

test('a failed page offers to try again, under identifiers of its own', () => {
  const retry = jest.fn();
  render(<ErrorState title="No list" testID="word-list-error" onRetry={retry} />);
  fireEvent.press(screen.getByTestId('word-list-error-retry'));
  expect(retry).toHaveBeenCalledWith();
  expect(screen.getByRole('header', { name: 'No list' })).toBeTruthy();
  expect(screen.getByTestId('word-list-error-sheet')).toBeTruthy();
  screen.rerender(<ErrorState title="No list" placement="sheet" onRetry={retry} />);
  expect(screen.getByTestId('page-error-retry')).toBeTruthy();
});

test.each([
  ['nothing', undefined, false],
  ['a condition that does not hold', false, false],
  ['a button', <Text key="add">Add</Text>, true],
])('an empty page with %s for an action', (_what, action, hasSheet) => {
  render(<EmptyState title="No words" icon="search" action={action} testID="empty" />);
  expect(screen.queryByTestId('empty-sheet') !== null).toBe(hasSheet);
});

test('loading is announced even without a text', () => {
  render(<LoadingState />);
  expect(screen.getByRole('progressbar')).toHaveProp('accessibilityLabel', expect.stringMatching(/\S/));
});

describe('a status page', () => {
  const page = (props: Partial<Parameters<typeof StatusScaffold>[0]> = {}) => (
    <PanelContentArea width={Dimensions.get('window').width}>
      <StatusScaffold
        mark={{ icon: 'lock' }}
        title="Locked"
        contentTop={40}
        testID="status"
        primaryAction={<Text>Go on</Text>}
        {...props}
      />
    </PanelContentArea>
  );

  test('has its actions in the sheet on a phone', () => {
    render(page(), withInsets({ bottom: 34 }));
    expect(screen.getByTestId('status-actions')).toHaveTextContent('Go on');
    expect(screen.queryByTestId('status-footer')).toBeNull();
    expect(styleOf('status-sheet-content').paddingBottom).toBe(50);
  });

  test('has them in a footer on a wide window, to which the sheet reaches down', () => {
    resize(900);
    render(page());
    expect(screen.getByTestId('status-footer-primary-slot')).toHaveTextContent('Go on');
    expect(screen.queryByTestId('status-sheet')).toBeNull();
    screen.rerender(page({ sheetTop: <Text>Score</Text> }));
    expect(styleOf('status-sheet')).toMatchObject({ flexGrow: 1, borderBottomLeftRadius: 0 });
  });
});

describe('toasts and the actions of a scrolling page', () => {
  const place: ActionsPlace = {
    hostHeight: 800,
    viewportTop: 50,
    viewportHeight: 750,
    sheetTop: 500,
    contentTop: 8,
    actionsTop: 16,
    actionsHeight: 116,
    scrollOffset: 0,
  };

  test.each([
    ['in the bottom band', {}, 568],
    ['above the band', { scrollOffset: 60 }, null],
    ['scrolled out of sight', { actionsHeight: 2000, scrollOffset: 600 }, null],
    ['below the fold', { sheetTop: 800 }, null],
    ['not measured yet', { actionsHeight: NaN }, null],
  ])('%s', (_where, change, top) => {
    expect(actionsAnchorTop({ ...place, ...change }, 0)).toBe(top);
  });
});

test('the dictionary button moves into the pane where the margin is too narrow', () => {
  expect(cardSplitFabInPane(1287, 1112)).toBe(true);
  expect(cardSplitFabInPane(1288, 1112)).toBe(false);
});

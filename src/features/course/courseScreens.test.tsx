import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { trackCourseV3PageViewed, trackCourseV3UnitClicked } from '@/services/telemetry';
import { useNavigationStore } from '@/stores/navigationStore';
import { showToast } from '@/stores/toastStore';
import { ScreenErrorBoundary } from '@/ui/layout/ErrorBoundary';

import { fetchCourseV3Bootstrap } from './api';
import { CourseV3LevelOverview } from './tab/LevelOverview';
import { CourseV3UnitPreviewPanel, previewWindow } from './tab/UnitPreviewPanel';
import { useCoursePage } from './tab/useCoursePage';
import { makeCourse, makeLevel, makeSummary } from './testCourse';
import { MilestoneOverview } from './unit/MilestoneOverview';

const mockPush = jest.fn();
let mockFocus = () => {};
jest.mock('expo-router', () => ({
  useRouter: () => ({ push: mockPush }),
  useNavigation: () => ({ isFocused: () => true }),
  useFocusEffect: (onFocus: () => void) => {
    const { useEffect } = jest.requireActual<typeof import('react')>('react');
    mockFocus = onFocus;
    useEffect(() => onFocus(), [onFocus]);
  },
}));
jest.mock('./api');
jest.mock('@/stores/toastStore', () => ({ showToast: jest.fn() }));
jest.mock('@/services/telemetry', () => ({
  ...jest.requireActual('@/services/telemetry'),
  trackCourseV3PageViewed: jest.fn(),
  trackCourseV3UnitClicked: jest.fn(),
  trackScreenView: jest.fn(),
}));

const fetchCourse = jest.mocked(fetchCourseV3Bootstrap);
beforeEach(() => {
  jest.clearAllMocks();
  fetchCourse.mockResolvedValue(makeCourse(makeSummary(1), makeSummary(2)));
});

const Page = () => {
  useCoursePage();
  return null;
};

test('the course page counts as seen once, and again for whoever is led there', async () => {
  render(<Page />);
  await act(async () => {});
  expect(fetchCourse).toHaveBeenCalledTimes(1);
  await act(async () => mockFocus());
  expect(fetchCourse).toHaveBeenCalledTimes(2);
  expect(trackCourseV3PageViewed).toHaveBeenCalledTimes(1);

  const { requestCourseTab } = useNavigationStore.getState();
  await act(async () => requestCourseTab('v3'));
  expect(trackCourseV3PageViewed).toHaveBeenCalledTimes(1);
  await act(async () => requestCourseTab('v3', { trackImpression: true }));
  expect(trackCourseV3PageViewed).toHaveBeenCalledTimes(2);
  expect(useNavigationStore.getState().requestedCourseTab).toBeNull();
});

test('whoever is led to a course page that has yet to open has seen it once', async () => {
  useNavigationStore.getState().requestCourseTab('v3', { trackImpression: true });
  render(<Page />);
  await act(async () => {});
  expect(trackCourseV3PageViewed).toHaveBeenCalledTimes(1);
});

test.each([
  [5, 2, [0, 1, 2, 3, 4]],
  [20, 0, [0, 1, 2, 3, 4, 5, 6, 7, 8]],
  [20, 5, [4, 5, 6, 7, 8, 9, 10, 11, 12]],
  [20, 19, [11, 12, 13, 14, 15, 16, 17, 18, 19]],
])('of %i units, around number %i', (count, current, shown) => {
  expect(previewWindow([...Array(count).keys()], current)).toEqual(shown);
});

test('a locked unit of the preview explains itself only when no earlier unit opens it', () => {
  const waiting = makeSummary(2, { canAccess: false, reason: 'requires_previous' });
  const closed = makeSummary(3, { canAccess: false, reason: 'not_yet_written' });
  const review = makeSummary(4, { canAccess: true }, { kind: 'milestone' });
  const level = makeLevel(makeSummary(1), waiting, closed, review);
  render(<CourseV3UnitPreviewPanel levels={[level]} progress={{}} locale="en" />);
  expect(screen.getByText('View all 3 units and 1 milestone')).toBeTruthy();

  fireEvent.press(screen.getByTestId('course-unit-preview-row-LEVEL_1_UNIT_2'));
  expect(trackCourseV3UnitClicked).not.toHaveBeenCalled();
  fireEvent.press(screen.getByTestId('course-unit-preview-row-LEVEL_1_UNIT_3'));
  expect(trackCourseV3UnitClicked).toHaveBeenCalledWith({
    unitId: 'LEVEL_1_UNIT_3',
    levelId: 'LEVEL_1',
    isLocked: true,
    lockReason: 'not_yet_written',
  });
  expect(showToast).toHaveBeenCalledWith('Course Locked', 'info');
  expect(mockPush).not.toHaveBeenCalled();
  fireEvent.press(screen.getByTestId('course-unit-preview-row-LEVEL_1_UNIT_1'));
  expect(mockPush).toHaveBeenCalledWith('/course/v3/LEVEL_1_UNIT_1');
});

test('a double tap opens a page once', () => {
  render(<CourseV3LevelOverview levels={[makeLevel(makeSummary(1))]} progress={{}} locale="en" />);
  for (const timestamp of [1000, 1150]) {
    fireEvent.press(screen.getByTestId('course-v3-next-unit'), { nativeEvent: { timestamp } });
  }
  expect(mockPush).toHaveBeenCalledTimes(1);
});

test('a milestone says what it reviews, in its own order', async () => {
  const done = { status: 'completed', subLessonProgress: {}, bestScores: {} };
  const course = makeCourse(makeSummary(1), makeSummary(2, undefined, { wordCount: undefined }));
  fetchCourse.mockResolvedValue({ ...course, progress: { LEVEL_1_UNIT_1: done } });
  render(
    <MilestoneOverview reviewScope={['LEVEL_1_UNIT_2', 'LEVEL_1_UNIT_1']} questionCount={1} locale="en" />,
  );
  const rows = await screen.findAllByTestId(/^course-v3-milestone-scope-/);
  expect(rows.map((row) => row.props.accessibilityLabel)).toEqual([
    '1.2 · Unit 2',
    '1.1 · Unit 1, 10 words, Completed',
  ]);
  expect(screen.getByTestId('course-v3-milestone-questions')).toHaveTextContent('1question');
  expect(screen.queryByTestId('course-v3-milestone-minutes')).toBeNull();
});

test('a milestone that reviews a missing unit ends its page', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <ScreenErrorBoundary>
      <MilestoneOverview reviewScope={['LEVEL_9_UNIT_9']} locale="en" />
    </ScreenErrorBoundary>,
  );
  await act(async () => {});
  expect(screen.queryByTestId('course-v3-milestone-overview')).toBeNull();
});

import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import { type LayoutChangeEvent, StyleSheet, type TextStyle } from 'react-native';

import { showToast } from '@/stores/toastStore';

import { useFitSingleLineFontSize } from './fitSingleLine';
import { IpaText } from './IpaText';
import { normalizeRanges, SelectableThaiText } from './SelectableThaiText';
import { askTikoSlot, lookUpSlot } from './textActions';
import { useThaiFontStore } from './thaiFontStore';
import { thaiLineBoxHeight, ThaiRNText, type ThaiRNTextProps } from './ThaiRNText';

jest.mock('@/stores/toastStore', () => ({ showToast: jest.fn() }));
jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));

beforeEach(() => act(() => useThaiFontStore.getState().setFontStyle('sarabun')));

function drawnStyle({ children = 'ที่', ...props }: ThaiRNTextProps): TextStyle {
  render(
    <ThaiRNText testID="thai" {...props}>
      {children}
    </ThaiRNText>,
  );
  return StyleSheet.flatten(screen.getByTestId('thai').props.style);
}

test('without a style, Thai text has room on all sides in the chosen face', () => {
  expect(drawnStyle({})).toMatchObject({
    fontFamily: 'Sarabun',
    fontSize: 16,
    lineHeight: 28,
    paddingLeft: 3,
    paddingTop: 2,
    overflow: 'visible',
  });
});

test.each<[string, ThaiRNTextProps, TextStyle]>([
  [
    'the weight picks the face',
    { style: { fontFamily: 'Kanit', fontWeight: '700' } },
    { fontFamily: 'Sarabun-Bold' },
  ],
  [
    'a lone sign has the standard face',
    { children: ['◌\u0e35'], fontStyleOverride: 'mitr' },
    { fontFamily: 'NotoSansThaiLooped' },
  ],
  [
    'a tight line is widened',
    { style: { fontSize: 24, lineHeight: 20 }, preserveLineHeight: true },
    { lineHeight: 42 },
  ],
  [
    'a wide line can be kept',
    { style: { fontSize: 24, lineHeight: 60 }, preserveLineHeight: true },
    { lineHeight: 60 },
  ],
  ['or not', { style: [{ fontSize: 24 }, [{ lineHeight: 60 }]] }, { lineHeight: 42 }],
])('%s', (_, props, expected) => {
  const style = drawnStyle(props);
  expect(style).toMatchObject(expected);
  expect(style.fontWeight).toBeUndefined();
});

test('a size class decides the size unless the style has one', () => {
  expect(drawnStyle({ className: 'mt-2 text-2xl' }).fontSize).toBeUndefined();
  expect(drawnStyle({ className: 'text-2xl', style: { fontSize: 20 } }).fontSize).toBe(20);
  expect(drawnStyle({ className: 'text-typography-900' }).fontSize).toBe(16);
});

test.each([
  [12, false, 25],
  [30, false, 57],
  [30, true, 59],
  [48, true, 94],
])('a line of size %i (heavy: %s) is %i high', (size, heavy, height) => {
  expect(thaiLineBoxHeight(size, heavy)).toBe(height);
});

test.each([
  ['น้ำ 2 แก้ว', 'th'],
  ['Tell me about Bangkok', undefined],
])('"%s" is spoken in its own language', (text, language) => {
  render(<ThaiRNText>{text}</ThaiRNText>);
  expect(screen.getByText(text).props.accessibilityLanguage).toBe(language);
});

test('ranges are clamped, ordered and merged', () => {
  const ranges = [
    { start: 5, end: 2 },
    { start: -3, end: 1 },
    { start: 1, end: 4 },
    { start: 4, end: 6 },
  ];
  expect(normalizeRanges('abcde', ranges)).toEqual([{ start: 0, end: 5 }]);
});

test('highlight and underline overlap piece by piece', () => {
  render(
    <SelectableThaiText
      text="abcdefgh"
      testID="text"
      highlightRanges={[{ start: 0, end: 4 }]}
      underlineRanges={[{ start: 3, end: 6 }]}
      highlightColor="red"
    />,
  );
  const looks = ['abc', 'd', 'ef'].map((piece) => StyleSheet.flatten(screen.getByText(piece).props.style));
  expect(looks).toEqual([
    { color: 'red' },
    { color: 'red', textDecorationLine: 'underline' },
    { textDecorationLine: 'underline' },
  ]);
  expect(screen.getByTestId('text')).toHaveTextContent('abcdefgh');
});

describe('the menu of a long press', () => {
  const press = async (entry: string) => {
    fireEvent(screen.getByTestId('word'), 'longPress', { nativeEvent: { pageX: 100, pageY: 300 } });
    await act(async () => fireEvent.press(screen.getByText(entry)));
  };

  test('says whether the text was copied', async () => {
    render(<SelectableThaiText text=" น้ำ " testID="word" />);
    await press('Copy');
    expect(setStringAsync).toHaveBeenCalledWith('น้ำ');
    expect(showToast).toHaveBeenLastCalledWith('Copied', 'success', { duration: 1500 });

    jest.mocked(setStringAsync).mockRejectedValueOnce(new Error('refused'));
    await press('Copy');
    expect(showToast).toHaveBeenLastCalledWith('Copy failed', 'error');
    expect(screen.queryByTestId('text-menu')).toBeNull();
  });

  test('offers what features have filled in', async () => {
    render(<SelectableThaiText text="น้ำ" testID="word" />);
    fireEvent(screen.getByTestId('word'), 'longPress', { nativeEvent: { pageX: 100, pageY: 300 } });
    expect(screen.queryByText('Look up')).toBeNull();
    expect(screen.queryByText('Ask Tiko')).toBeNull();

    const triggerDictionaryLookup = jest.fn();
    const openTutor = jest.fn();
    act(() => {
      lookUpSlot.add({ triggerDictionaryLookup, openDictionaryLookupPage: jest.fn() });
      askTikoSlot.add({
        getDefaultTikoAskPrompt: (locale) => `${locale} {word}?`,
        buildTikoAskPrompt: (template, word) => template.replace('{word}', word),
        openTutor,
      });
    });
    await act(async () => fireEvent.press(screen.getByText('Look up')));
    expect(triggerDictionaryLookup).toHaveBeenCalledWith('น้ำ');
    await press('Ask Tiko');
    expect(openTutor).toHaveBeenCalledWith('en น้ำ?');
  });
});

test('a transcription never breaks at its hyphens', () => {
  render(<IpaText weight="600">sa-wàt-dii</IpaText>);
  expect(StyleSheet.flatten(screen.getByText('sa‑wàt‑dii').props.style)).toMatchObject({
    fontFamily: 'GentiumPlus-Bold',
    fontSize: 14,
  });
});

test('a headword shrinks to its line, and a new one starts at the full size', () => {
  const layout = (width: number) => ({ nativeEvent: { layout: { width } } }) as LayoutChangeEvent;
  const { result, rerender } = renderHook((text: string) => useFitSingleLineFontSize(text, 40, 20), {
    initialProps: 'สวัสดี',
  });
  act(() => result.current.onAvailableLayout(layout(300)));
  expect(result.current).toMatchObject({ measured: false, fontSize: 40 });
  act(() => result.current.onNaturalLayout(layout(399)));
  expect(result.current).toMatchObject({ measured: true, fontSize: 30, overflowsAtMin: false });
  expect(result.current.fitTo(150)).toEqual({ fontSize: 20, overflowsAtMin: true });
  expect(result.current.fitTo(1000).fontSize).toBe(40);
  rerender('ขอบคุณ');
  expect(result.current).toMatchObject({ measured: false, fontSize: 40 });
});

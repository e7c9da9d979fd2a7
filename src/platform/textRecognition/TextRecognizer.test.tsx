import { act, render } from '@testing-library/react-native';

import type { WebViewProps } from '../webView/webView';
import { recognizeText, TextRecognizer } from './TextRecognizer';

let mockPage: WebViewProps;
const mockScripts: string[] = [];

jest.mock('../webView/webView', () => ({
  WebView: (props: WebViewProps) => {
    mockPage = props;
    const { useImperativeHandle } = require('react');
    useImperativeHandle(props.ref, () => ({ runScript: (source: string) => mockScripts.push(source) }));
    return null;
  },
}));
jest.mock('../fileStore/fileStore', () => ({ fileStore: { readBase64: async () => 'cGhvdG8=' } }));

beforeEach(() => {
  mockScripts.length = 0;
});

const finish = () => act(async () => {});

/** Answers the latest question as the page does. */
async function answer(reading: object) {
  const id = Number(/id: (\d+)/.exec(mockScripts.at(-1)!)![1]);
  await act(async () => mockPage.onMessage?.({ text: JSON.stringify({ id, reading }), pageUrl: '' }));
}

test('a photo that is taken before the page has loaded is read once it has', async () => {
  render(<TextRecognizer />);
  const result = recognizeText('file:///photo.jpg');
  await finish();
  expect(mockScripts).toEqual([]);

  await act(async () => mockPage.onLoadEnd?.());
  expect(mockScripts.at(-1)).toContain('data:image/jpeg;base64,cGhvdG8=');
  await answer({ width: 100, height: 100, lines: [] });
  await expect(result).resolves.toEqual({ blocks: [], fullText: '' });
});

test('a page that could not be loaded fails at once, and is loaded anew for the next try', async () => {
  render(<TextRecognizer />);
  // What phones tell of such a page: its end comes too.
  await act(async () => {
    mockPage.onLoadError?.({ code: -2, description: 'offline', url: '' });
    mockPage.onLoadEnd?.();
  });
  await act(async () => {
    await expect(recognizeText('file:///photo.jpg')).rejects.toMatchObject({ code: 'OCR_UNAVAILABLE' });
  });

  const result = recognizeText('file:///photo.jpg');
  await act(async () => mockPage.onLoadEnd?.());
  await answer({ width: 100, height: 100, lines: [] });
  await expect(result).resolves.toEqual({ blocks: [], fullText: '' });
});

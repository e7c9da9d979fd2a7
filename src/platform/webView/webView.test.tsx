import { render } from '@testing-library/react-native';
import type { WebViewProps } from 'react-native-webview';

import { WebView } from './webView';

let mockProps: WebViewProps;
jest.mock('react-native-webview', () => ({
  WebView(props: WebViewProps) {
    mockProps = props;
    return null;
  },
}));

test('asks where a page may lead on both phones, of which only the iPhone tells of frames', () => {
  const shouldOpen = jest.fn(() => false);
  render(<WebView url="https://site.example/help" shouldOpen={shouldOpen} />);
  const mayOpen = (request: { url: string; isTopFrame?: boolean }) =>
    mockProps.onShouldStartLoadWithRequest!(request as never);

  expect(mayOpen({ url: 'https://other.example/' })).toBe(false);
  expect(mayOpen({ url: 'https://other.example/', isTopFrame: true })).toBe(false);
  expect(mayOpen({ url: 'https://video.example/', isTopFrame: false })).toBe(true);
  expect(shouldOpen).toHaveBeenCalledTimes(2);
});

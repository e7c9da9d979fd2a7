import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';

import { PageFrame } from './pageFrame';
import type { WebViewProps } from './types';

export type { PageMessage, PageState, WebViewHandle, WebViewProps } from './types';

export function WebView(props: WebViewProps) {
  const { ref, url, backgroundColor, testID } = props;
  const element = useRef<HTMLIFrameElement>(null);
  const frame = useRef<PageFrame>(null);
  const latestProps = useEffectEvent(() => props);

  useEffect(() => {
    frame.current = new PageFrame(element.current!, () => latestProps());
    return frame.current.open(url);
  }, [url]);

  useImperativeHandle(ref, () => ({
    runScript: (source) => frame.current?.runScript(source),
    goBack: () => frame.current?.goBack(),
    stopLoading: () => frame.current?.stopLoading(),
  }));
  return (
    <iframe
      // A frame that is given a second address adds a step to the browser's history; a new one doesn't.
      key={url}
      ref={element}
      data-testid={testID}
      title="Web page"
      allow="autoplay; microphone; clipboard-write"
      style={{ flex: 1, width: '100%', border: 0, backgroundColor }}
    />
  );
}

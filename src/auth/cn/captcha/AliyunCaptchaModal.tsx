/*
 * Shows a captcha page in a web view over the app and carries messages between that page and the
 * flow that judges them. A runner hook decides when the modal is open and takes the outcome, and
 * the flow hook handles loading, verifying and failing. Messages from the page go to the flow, and
 * its verdict returns to the page as a script call. Each run has an id, which gives it a fresh web
 * view.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { type PageMessage, WebView, type WebViewHandle } from '@/platform/webView/webView';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CaptchaOutcome, CaptchaVerify } from './captchaMessages';
import { type CaptchaVerdict, useAliyunCaptchaFlow } from './useAliyunCaptchaFlow';
import { useCaptchaRunner } from './useCaptchaRunner';

interface AliyunCaptchaModalProps {
  visible: boolean;
  /**
   * Has to change from run to run. As the key of the web view it throws the old page away, so a
   * used captcha isn't shown again.
   */
  runId: number;
  onVerify: CaptchaVerify;
  onResult: (outcome: CaptchaOutcome) => void;
}

/** A form draws `element` once and calls `run` for each code that it sends. */
export function useAliyunCaptcha() {
  // The runner ties the two halves together: run is for the form, the rest is for the modal.
  // Without the element in the tree, a run would have no page to show.
  const { run, visible, runId, handleVerify, handleResult } = useCaptchaRunner();
  const element = (
    <AliyunCaptchaModal visible={visible} runId={runId} onVerify={handleVerify} onResult={handleResult} />
  );
  return { run, element };
}

export function AliyunCaptchaModal({ visible, runId, onVerify, onResult }: AliyunCaptchaModalProps) {
  const { surface, brandPrimary } = useAppTheme();
  // Empty until the web view is mounted, hence the optional call when a verdict is sent.
  const webView = useRef<WebViewHandle>(null);
  const resolveCaptcha = (verdict: CaptchaVerdict) => {
    // The inner call makes JSON, the outer one a quoted script literal of it: {a: 1} becomes
    // {"a":1} and then "{\"a\":1}". Quotes in the verdict therefore can't end the literal early,
    // and the page receives a string that it has to parse.
    const argument = JSON.stringify(JSON.stringify(verdict));
    webView.current?.runScript(`window.__resolveAliyunCaptcha(${argument});`);
  };
  // Stands before the early return, because hooks must run in the same order on every render,
  // hidden or not.
  const flow = useAliyunCaptchaFlow({ visible, runId, onVerify, onResult, resolveCaptcha });
  if (!visible) return null;

  // Shared by the close button and the system's close request, so both end the run with the same
  // outcome.
  const cancel = () => flow.cancel({ status: 'cancelled' });
  // Compares origins, not whole addresses, so a changed path or query on the captcha's own page
  // doesn't silence it.
  const handleMessage = ({ text, pageUrl }: PageMessage) => {
    // A page that the frame was led to has no say.
    if (originOf(pageUrl) === originOf(flow.uri)) flow.handleMessage(text);
  };
  return (
    <ModalWindow onRequestClose={cancel}>
      <FadeIn>
        <WebView
          key={runId}
          ref={webView}
          testID="aliyun-captcha-webview"
          url={flow.uri}
          backgroundColor="transparent"
          onMessage={handleMessage}
          onLoadError={({ description }) =>
            flow.fail({ status: 'failed', reason: `load_error:${description}` })
          }
          onHttpError={({ status }) => flow.fail({ status: 'failed', reason: `http_${status}` })}
        />
        {flow.loading && (
          <View style={[styles.veil, { backgroundColor: surface.overlayBackground }]}>
            <ActivityIndicator size="large" color={brandPrimary} />
          </View>
        )}
        <CloseButton sending={flow.sending} onPress={cancel} />
      </FadeIn>
    </ModalWindow>
  );
}

function FadeIn({ children }: { children: ReactNode }) {
  // The initializer function makes one animated value and keeps it across renders; a new value on
  // each render would restart from 0.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: 1, duration: 200, useNativeDriver: USE_NATIVE_DRIVER });
    fade.start();
    // Stops the animation if the modal closes within its 200 ms. The modal returns null when
    // hidden, so the next opening mounts this anew and fades in again.
    return () => fade.stop();
  }, [opacity]);
  return (
    <Animated.View testID="aliyun-captcha-modal" style={[StyleSheet.absoluteFill, { opacity }]}>
      {children}
    </Animated.View>
  );
}

/**
 * While sending, a spinner takes the place of the cross and the button is disabled, since the code
 * may already be on its way.
 */
function CloseButton({ sending, onPress }: { sending: boolean; onPress: () => void }) {
  const { surface } = useAppTheme();
  // Moves the button clear of notches and rounded corners: with a top inset of 47 it sits at 59.
  const insets = useSafeAreaInsets();
  return (
    <BareButton
      testID="aliyun-captcha-close"
      accessibilityLabel="Close captcha"
      disabled={sending}
      hitSlop={8}
      onPress={onPress}
      style={[
        styles.close,
        { top: 12 + insets.top, right: 12 + insets.right, backgroundColor: surface.card },
      ]}
    >
      {sending ? (
        <ActivityIndicator size="small" color={surface.text} />
      ) : (
        <VelmarionIcon name="close" size={22} color={surface.text} accessibilityLabel="" />
      )}
    </BareButton>
  );
}

/**
 * Reduces an address to scheme, host and port. Text that doesn't parse gives null, so a malformed
 * address doesn't throw inside the message handler.
 */
function originOf(url: string): string | null {
  try {
    return new URL(url).origin;
  } catch {
    return null;
  }
}

/**
 * The veil lets touches through to the web view below it, and the close button is drawn after it
 * so that it stays on top.
 */
const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  close: {
    position: 'absolute',
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

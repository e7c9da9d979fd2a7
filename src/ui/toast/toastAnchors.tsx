import { createContext, type RefObject, use, useEffect, useId, useRef, useState } from 'react';
import { type LayoutChangeEvent, View, type ViewProps } from 'react-native';

import { useSafeAreaFrame } from '@/platform/safeArea/safeArea';
import { appLogger } from '@/services/telemetry/loggers';

import { useScreenFocused } from '../layout/screenFocus';
import {
  highestScreenAnchor,
  setScopedAnchor,
  setScopeHeight,
  setScreenAnchor,
  useAnchorStore,
} from './anchorStore';
import { ANCHOR_CLEARANCE } from './toastPlacement';

type LayoutHandler = (event: LayoutChangeEvent) => void;

interface AnchorScope {
  scope: string;
  ref: RefObject<View | null>;
}

export const ToastAnchorScopeContext = createContext<AnchorScope | null>(null);

/** The view that was laid out. Phones name it on the event, browsers only on the native one. */
function viewOf(event: LayoutChangeEvent): View | null {
  const { target } = event.nativeEvent as { target?: unknown };
  const view = [event.currentTarget, event.target, target].find(
    (candidate) => candidate !== null && typeof candidate === 'object',
  );
  return (view as View | undefined) ?? null;
}

/** For a view whose place is computed: toasts show above this height over the screen's bottom. */
export function useToastBottomAnchorHeight(height: number | null | undefined, id: string) {
  useEffect(() => {
    setScreenAnchor(id, height);
    return () => setScreenAnchor(id, null);
  }, [height, id]);
}

/** For the view that occupies the bottom of a screen: toasts show above it while its screen is in front. */
export function useToastBottomAnchor(): LayoutHandler {
  const focused = useScreenFocused();
  const frame = useSafeAreaFrame();
  const view = useRef<View | null>(null);
  const [height, setHeight] = useState<number | null>(null);
  useToastBottomAnchorHeight(focused ? height : null, useId());

  const measure = () => view.current?.measureInWindow((_x, y) => setHeight(frame.height - y));
  useEffect(measure, [frame.width, frame.height]);

  return (event) => {
    view.current = viewOf(event);
    if (!view.current) {
      throw new Error('[toast] useToastBottomAnchor: onLayout 事件拿不到宿主节点，无法 measureInWindow');
    }
    measure();
  };
}

export const useOtherScreenAnchorMax = (id: string) =>
  useAnchorStore((state) => highestScreenAnchor(state, id));

/** The bottom offset of a floating button that keeps clear of the anchors of others. */
export function useFabClearance(id: string, base: number, offset = 0): number {
  const highest = useOtherScreenAnchorMax(id);
  return highest > 0 ? Math.max(base, highest + ANCHOR_CLEARANCE - offset) : base;
}

/** The body of a sheet or modal; anchors inside it count for the toasts drawn there. */
export function ToastAnchorRoot({ onLayout, ...props }: ViewProps) {
  const scope = useId();
  const ref = useRef<View>(null);
  useEffect(() => () => setScopeHeight(scope, null), [scope]);
  return (
    <ToastAnchorScopeContext value={{ scope, ref }}>
      <View
        {...props}
        ref={ref}
        // Anchors are measured against this view, so it must exist natively.
        collapsable={false}
        onLayout={(event) => {
          setScopeHeight(scope, event.nativeEvent.layout.height);
          onLayout?.(event);
        }}
      />
    </ToastAnchorScopeContext>
  );
}

interface HostLayout {
  height: number;
  /** Within the sheet body; 0 outside of one. */
  top: number;
}

/** For a component that knows where inside itself the occupied area begins, such as below what scrolls. */
export function useToastAnchorInHost(initialTop: number | null = null) {
  const id = useId();
  const anchorScope = use(ToastAnchorScopeContext);
  const host = useRef<HostLayout | null>(null);
  const occupiedTop = useRef(initialTop);
  const mounted = useRef(false);

  function register() {
    const top = occupiedTop.current;
    const layout = host.current;
    if (anchorScope) {
      const anchor = layout && top !== null ? { scope: anchorScope.scope, top: layout.top + top } : null;
      setScopedAnchor(id, anchor);
    } else {
      setScreenAnchor(id, layout && top !== null ? layout.height - top : null);
    }
  }

  function keepLayout(layout: HostLayout | null) {
    if (!mounted.current) return;
    host.current = layout;
    register();
  }

  useEffect(() => {
    mounted.current = true;
    return () => {
      mounted.current = false;
      setScopedAnchor(id, null);
      setScreenAnchor(id, null);
    };
  }, [id]);

  function setTop(top: number | null) {
    if (top === occupiedTop.current) return;
    occupiedTop.current = top;
    register();
  }

  function onHostLayout(event: LayoutChangeEvent) {
    const { height } = event.nativeEvent.layout;
    if (!anchorScope) {
      keepLayout({ height, top: 0 });
      return;
    }
    const view = viewOf(event);
    if (!view) {
      throw new Error('[toast] useToastAnchorInHost: onLayout 事件拿不到宿主节点，无法 measureLayout');
    }
    const root = anchorScope.ref.current;
    if (!root) {
      throw new Error('[toast] useToastAnchorInHost: ToastAnchorRoot 节点未挂载，无法 measureLayout');
    }
    view.measureLayout(
      root,
      (_left, top) => keepLayout({ height, top }),
      () => {
        appLogger.error(
          '[toast] useToastAnchorInHost: measureLayout 失败（宿主不在 ToastAnchorRoot 的子树里？）',
          { scope: anchorScope.scope },
        );
        keepLayout(null);
      },
    );
  }

  return { onHostLayout, setTop };
}

/** A view that toasts stay above, on a screen or in a sheet. */
export function ToastAnchorView(props: ViewProps) {
  return use(ToastAnchorScopeContext) ? <ScopedAnchorView {...props} /> : <ScreenAnchorView {...props} />;
}

function ScopedAnchorView(props: ViewProps) {
  const { onHostLayout } = useToastAnchorInHost(0);
  return <AnchorView {...props} onAnchorLayout={onHostLayout} />;
}

function ScreenAnchorView(props: ViewProps) {
  return <AnchorView {...props} onAnchorLayout={useToastBottomAnchor()} />;
}

function AnchorView({ onAnchorLayout, onLayout, ...props }: ViewProps & { onAnchorLayout: LayoutHandler }) {
  return (
    <View
      {...props}
      onLayout={(event) => {
        onAnchorLayout(event);
        onLayout?.(event);
      }}
    />
  );
}

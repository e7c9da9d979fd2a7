import type { ReactNode } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

export interface TouchAreaProps {
  /**
   * Two fingers move apart or together; 1 is where they began. On the web also a trackpad's pinch and the mouse wheel
   * with Ctrl. Begins with `onPinchStart`.
   */
  onPinch: (scale: number) => void;
  onPinchStart: () => void;
  /** A short touch, in points of the area. */
  onTap: (x: number, y: number) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

export interface Extent {
  width: number;
  height: number;
}

/** How far a picture is moved and enlarged about its middle. */
export interface View2D {
  scale: number;
  x: number;
  y: number;
}

export interface PanZoomAreaProps {
  /** Another value begins anew, unmoved at scale 1. */
  subject: string;
  maxScale: number;
  /** What is moved, at scale 1. Where it is larger than the frame it always covers it, elsewhere it can't be moved. */
  content: Extent;
  frame: Extent;
  /** Told after every movement. */
  onMove?: (view: View2D) => void;
  /** Of the area that takes the fingers. */
  style?: StyleProp<ViewStyle>;
  /** Of the layer that moves. */
  contentStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

export interface Point {
  x: number;
  y: number;
}

/** One finger that stays with the view it came down on, wherever it moves. */
export interface HeldTouchHandlers {
  /** Whether a finger that comes down now is for the view. */
  accepts: () => boolean;
  /** In points of the view. */
  onStart: (at: Point) => void;
  /** `way` counts from where the finger came down. */
  onMove: (at: Point, way: Point) => void;
  /** `taken` when the system took the touch away. */
  onEnd: (taken: boolean) => void;
}

/** A key that is held down while the view has the keyboard's focus. */
export interface HeldKeyHandlers {
  accepts: () => boolean;
  onStart: () => void;
  /** `taken` when the focus left first. */
  onEnd: (taken: boolean) => void;
}

export interface Drawer {
  /** Whoever uses the app now needs another way than drawing. */
  cannotDraw: boolean;
  /** For the view that is drawn on. */
  canvasProps: ViewProps;
}

/** Follows the fingers on an element of the page. */

export interface FingerHandlers {
  onPanStart?: () => void;
  /** The way since the finger began to move. */
  onPan?: (x: number, y: number) => void;
  onPinchStart?: () => void;
  onPinch?: (scale: number) => void;
  /** In points of the element. */
  onTap?: (x: number, y: number) => void;
}

const PAN_START_DISTANCE = 10;
const LONGEST_TAP_MS = 250;
/** Of a trackpad's pinch, which browsers report as a wheel with Ctrl, and of a real wheel, which makes larger steps. */
const WHEEL_STEPS = { pinch: 0.01, wheel: 0.002 };

interface Point {
  x: number;
  y: number;
}

const pointOf = ({ clientX, clientY }: PointerEvent): Point => ({ x: clientX, y: clientY });
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** Returns what ends it. */
export function followFingers(element: HTMLElement, handlers: () => FingerHandlers): () => void {
  const fingers = new Map<number, Point>();
  let start = { at: { x: 0, y: 0 }, time: 0 };
  let pinchStart: number | null = null;
  let isPanning = false;
  /** Since the last finger came down on an untouched element. */
  let hasMoved = false;

  const spread = () => {
    const [first, second] = fingers.values();
    return distance(first, second);
  };

  function down(event: PointerEvent) {
    if (event.button > 0 || fingers.size === 2) return;
    fingers.set(event.pointerId, pointOf(event));
    if (fingers.size === 1) {
      start = { at: pointOf(event), time: event.timeStamp };
      hasMoved = false;
    } else {
      isPanning = false;
      hasMoved = true;
      pinchStart = Math.max(spread(), 1);
      handlers().onPinchStart?.();
    }
  }

  function move(event: PointerEvent) {
    if (!fingers.has(event.pointerId)) return;
    const at = pointOf(event);
    fingers.set(event.pointerId, at);
    if (pinchStart !== null) {
      handlers().onPinch?.(spread() / pinchStart);
      return;
    }
    if (!isPanning && distance(at, start.at) >= PAN_START_DISTANCE) {
      isPanning = true;
      hasMoved = true;
      // Moves go on arriving here after the finger has left the element.
      element.setPointerCapture(event.pointerId);
      handlers().onPanStart?.();
    }
    if (isPanning) handlers().onPan?.(at.x - start.at.x, at.y - start.at.y);
  }

  function up(event: PointerEvent) {
    if (!fingers.delete(event.pointerId)) return;
    if (pinchStart !== null) {
      pinchStart = null;
      // The finger that is left goes on from here.
      const [rest] = fingers.values();
      if (rest) start = { at: rest, time: 0 };
      return;
    }
    isPanning = false;
    const isTap = event.type === 'pointerup' && !hasMoved && event.timeStamp - start.time <= LONGEST_TAP_MS;
    if (!isTap) return;
    const { left, top } = element.getBoundingClientRect();
    handlers().onTap?.(event.clientX - left, event.clientY - top);
  }

  /** What lies under the finger isn't pressed by a movement that ends there. */
  function click(event: MouseEvent) {
    if (!hasMoved) return;
    hasMoved = false;
    event.stopPropagation();
    event.preventDefault();
  }

  /** Stands for the two fingers that a mouse lacks. */
  function wheel(event: WheelEvent) {
    event.preventDefault();
    const step = event.ctrlKey ? WHEEL_STEPS.pinch : WHEEL_STEPS.wheel;
    handlers().onPinchStart?.();
    handlers().onPinch?.(Math.exp(-event.deltaY * step));
  }

  const ending = new AbortController();
  const { signal } = ending;
  element.addEventListener('pointerdown', down, { signal });
  element.addEventListener('pointermove', move, { signal });
  element.addEventListener('pointerup', up, { signal });
  element.addEventListener('pointercancel', up, { signal });
  element.addEventListener('click', click, { signal, capture: true });
  element.addEventListener('wheel', wheel, { signal, passive: false });
  return () => ending.abort();
}

/** Follows a finger or mouse that draws an element aside. */

const SWIPE_START_DISTANCE = 10;

interface SwipeHandlers {
  /** Points since the swipe began; negative to the left. */
  onSwipe: (distance: number) => void;
  onRelease: () => void;
}

/** Returns what ends it. */
export function followSwipe(element: HTMLElement, { onSwipe, onRelease }: SwipeHandlers): () => void {
  let touch: { pointer: number; x: number; y: number; isSwipe: boolean } | null = null;
  let hasSwiped = false;

  function down({ pointerId: pointer, button, clientX: x, clientY: y }: PointerEvent) {
    if (touch || button > 0) return;
    hasSwiped = false;
    touch = { pointer, x, y, isSwipe: false };
  }

  function move({ pointerId, clientX, clientY }: PointerEvent) {
    if (touch?.pointer !== pointerId) return;
    const [x, y] = [clientX - touch.x, clientY - touch.y];
    if (!touch.isSwipe) {
      if (Math.abs(y) >= SWIPE_START_DISTANCE) touch = null;
      if (!touch || Math.abs(x) < SWIPE_START_DISTANCE) return;
      touch.isSwipe = hasSwiped = true;
      touch.x = clientX;
      // Moves go on arriving here after the finger has left the element.
      element.setPointerCapture(pointerId);
    }
    onSwipe(clientX - touch.x);
  }

  function up({ pointerId }: PointerEvent) {
    if (touch?.pointer !== pointerId) return;
    const { isSwipe } = touch;
    touch = null;
    if (isSwipe) onRelease();
  }

  /** What lies under the finger isn't pressed by a swipe that ends there. */
  function click(event: MouseEvent) {
    if (!hasSwiped) return;
    hasSwiped = false;
    event.stopPropagation();
    event.preventDefault();
  }

  const ending = new AbortController();
  const { signal } = ending;
  element.addEventListener('pointerdown', down, { signal });
  element.addEventListener('pointermove', move, { signal });
  element.addEventListener('pointerup', up, { signal });
  element.addEventListener('pointercancel', up, { signal });
  element.addEventListener('click', click, { signal, capture: true });
  return () => ending.abort();
}

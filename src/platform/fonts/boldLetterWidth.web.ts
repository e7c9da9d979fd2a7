/** As React Native's web form names the system's font. */
const FONT = '600 100px -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif';
const SAMPLE = 'aehnostu';

let width: number | undefined;

/** How wide a semibold letter of the interface's font is on average, in font sizes. Some computers have a broad one. */
export function boldLetterWidth(): number {
  if (width === undefined) {
    const context = document.createElement('canvas').getContext('2d');
    if (!context) return 0.55;
    context.font = FONT;
    width = context.measureText(SAMPLE).width / 100 / SAMPLE.length;
  }
  return width;
}

/**
 * For a setting that counts at once and goes back when it can't be saved. Whoever changes it again meanwhile has several
 * changes under way: what stood there before the last one was perhaps never saved, so it goes back to what was.
 */
export function createQuickSetting<Value>(read: () => Value, show: (value: Value) => void) {
  let saved: Value;
  let underWay = 0;
  let hasFailed = false;

  /** `save` tells whether it went well, and so does the answer. */
  return async function change(value: Value, save: () => Promise<boolean>): Promise<boolean> {
    if (underWay === 0) {
      saved = read();
      hasFailed = false;
    }
    underWay++;
    show(value);
    const isSaved = await save();
    if (isSaved) saved = value;
    else hasFailed = true;
    underWay--;
    if (underWay === 0 && hasFailed) show(saved);
    return isSaved;
  };
}

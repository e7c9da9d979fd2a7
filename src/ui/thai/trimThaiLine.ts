/**
 * Thai lines are tall enough for marks on both sides of any letter. At the size of a headword that leaves a hole above
 * and below, which these margins close as far as no mark is touched.
 */
export function trimThaiLine(fontSize: number) {
  return { marginTop: -Math.round(fontSize * 0.16), marginBottom: -Math.round(fontSize * 0.12) };
}

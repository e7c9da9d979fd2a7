/** a, b, c, d, e, f of SVG's matrix(). */
export type SvgMatrix = [number, number, number, number, number, number];

function multiply([a, b, c, d, e, f]: SvgMatrix, m: SvgMatrix): SvgMatrix {
  'worklet';
  return [
    a * m[0] + c * m[1],
    b * m[0] + d * m[1],
    a * m[2] + c * m[3],
    b * m[2] + d * m[3],
    a * m[4] + c * m[5] + e,
    b * m[4] + d * m[5] + f,
  ];
}

/** The matrix of an SVG transform text made of translate, scale and rotate. Runs on the animation thread too. */
export function svgMatrix(transform: string): SvgMatrix {
  'worklet';
  let matrix: SvgMatrix = [1, 0, 0, 1, 0, 0];
  for (const piece of transform.split(')')) {
    const open = piece.indexOf('(');
    if (open < 0) continue;
    const operation = piece.slice(0, open).trim();
    const values = piece
      .slice(open + 1)
      .trim()
      .split(/[\s,]+/)
      .map(Number);
    if (operation === 'translate') {
      matrix = multiply(matrix, [1, 0, 0, 1, values[0], values[1] ?? 0]);
    } else if (operation === 'scale') {
      matrix = multiply(matrix, [values[0], 0, 0, values[1] ?? values[0], 0, 0]);
    } else if (operation === 'rotate') {
      const angle = (values[0] * Math.PI) / 180;
      const [cx, cy] = values.length > 2 ? [values[1], values[2]] : [0, 0];
      const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
      matrix = multiply(matrix, [1, 0, 0, 1, cx, cy]);
      matrix = multiply(matrix, [cos, sin, -sin, cos, 0, 0]);
      matrix = multiply(matrix, [1, 0, 0, 1, -cx, -cy]);
    } else {
      throw new Error(`TikoDot: unsupported transform "${operation}"`);
    }
  }
  return matrix;
}

const KILOBYTE = 1024;
const MEGABYTE = KILOBYTE * KILOBYTE;

/** Null when the size isn't known. */
export function formatBytes(size: number | undefined): string | null {
  if (size === undefined || !Number.isFinite(size) || size < 0) return null;
  if (size < KILOBYTE) return `${size} B`;
  if (size < MEGABYTE) return `${Math.round(size / KILOBYTE)} KB`;
  return `${(Math.round((size * 10) / MEGABYTE) / 10).toFixed(1)} MB`;
}

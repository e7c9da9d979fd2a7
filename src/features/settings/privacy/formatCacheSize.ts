const KB = 1024;
const MB = 1024 * KB;

export function formatCacheSize(bytes: number): string {
  if (bytes <= 0) return '0 KB';
  return bytes < MB ? `${Math.max(1, Math.round(bytes / KB))} KB` : `${(bytes / MB).toFixed(1)} MB`;
}

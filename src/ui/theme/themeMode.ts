export type ThemeMode = 'light' | 'dark' | 'system';
export type ResolvedTheme = 'light' | 'dark';

export function normalizeThemeMode(value: unknown, fallback: ThemeMode = 'system'): ThemeMode {
  return value === 'light' || value === 'dark' || value === 'system' ? value : fallback;
}

export function resolveThemeMode(mode: ThemeMode, systemTheme?: unknown): ResolvedTheme {
  if (mode === 'light' || mode === 'dark') return mode;
  return systemTheme === 'dark' ? 'dark' : 'light';
}

interface ThemeInput {
  mode: unknown;
  previewMode?: unknown;
  systemTheme?: unknown;
}

export function resolveTheme({ mode, previewMode, systemTheme }: ThemeInput): {
  effectiveMode: ThemeMode;
  resolvedTheme: ResolvedTheme;
} {
  const effectiveMode = normalizeThemeMode(previewMode ?? mode);
  return { effectiveMode, resolvedTheme: resolveThemeMode(effectiveMode, systemTheme) };
}

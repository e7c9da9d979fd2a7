import type { ResolvedTheme, SurfaceTokens } from '../theme/useAppTheme';

/** For the header of a stack: part of the page, without a line below it. */
export const nativeOpaqueHeaderOptions = (surface: SurfaceTokens) => ({
  headerTransparent: false,
  headerBlurEffect: 'none' as const,
  headerStyle: { backgroundColor: surface.appBackground },
  headerShadowVisible: false,
});

export const immersiveStackHeaderOptions = (surface: SurfaceTokens, _resolvedTheme: ResolvedTheme) =>
  nativeOpaqueHeaderOptions(surface);

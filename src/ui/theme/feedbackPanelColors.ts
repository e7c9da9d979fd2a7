import { lenientHexToRgba as at, mixHex } from './mixColors';
import { BRAND_PRIMARY_LIGHT_HEX } from './palette';
import type { SurfaceTokens } from './surfaceTokens';

const WHITE = '#ffffff';

export type FeedbackPanelTokens = ReturnType<typeof getFeedbackDrawerPanelTokens>;

/** The panel that tells whether an answer was right: a solid fill on light screens, a tinted dark card on dark ones. */
export function getFeedbackDrawerPanelTokens(surface: SurfaceTokens, tone: string, theme: string) {
  const dark = theme === 'dark';
  const wrong = tone === 'destructive';
  const fill = wrong ? surface.destructive : surface.primary;
  const lightHeadline = wrong ? surface.destructiveForeground : WHITE;
  const headline = dark ? surface.text : lightHeadline;
  const warning = surface.warningText;
  const shadow = surface.shadowColor;
  const silent = dark ? '#9CA3AF' : '#D1D5DB';

  return {
    panelSurface: dark ? mixHex(surface.elevatedBackground, fill, 0.2) : fill,
    glassBg: at(WHITE, dark ? 0.06 : 0.12),
    glassBorder: at(WHITE, dark ? 0.1 : 0.22),
    onMuted: at(headline, 0.72),
    onLabel: at(headline, dark ? 0.7 : 0.58),
    sectionLabel: at(headline, dark ? 0.7 : 0.45),
    rowDivider: at(headline, 0.12),
    userThai: wrong ? headline : warning,
    userTone: at(wrong ? headline : warning, 0.9),
    userSilent: wrong ? silent : at(warning, 0.55),
    correctThai: wrong ? headline : at(headline, 0.9),
    correctTone: at(headline, wrong ? 0.88 : 0.78),
    correctSilent: wrong ? silent : at(headline, 0.5),
    plusSeparator: at(headline, wrong ? 0.72 : 0.65),
    headline,
    subheadline: at(headline, 0.8),
    iconPlateBg: WHITE,
    iconPlateBorderOnLightUi: at(shadow, 0.1),
    iconPlateBorderOnDarkUi: at(shadow, 0.22),
    ctaButtonBg: WHITE,
    ctaLabel: wrong ? '#DC2626' : BRAND_PRIMARY_LIGHT_HEX,
    ctaShadow: shadow,
    retryBorder: dark ? at(fill, 0.34) : at(headline, 0.35),
    retryBg: dark ? at(fill, 0.1) : at(headline, 0.15),
    retryLabel: headline,
    skipCorrectMuted: at(headline, 0.78),
    copyChipPressed: at(headline, 0.22),
    copyChipIdle: at(headline, 0.14),
    copyChipIcon: at(headline, 0.88),
    playChipBg: at(headline, 0.18),
    playChipIcon: at(headline, 0.92),
    overlayScrim: at(shadow, dark ? 0.5 : 0.15),
  };
}

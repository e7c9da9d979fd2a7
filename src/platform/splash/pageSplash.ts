export const PAGE_SPLASH_ID = 'page-splash';

const BACKGROUND = '#080B14 radial-gradient(120% 60% at 50% 40%,#10251F 0%,#0B1219 45%,#080B14 75%)';
const MARK =
  'position:absolute;top:35%;left:50%;width:clamp(92px,24vw,116px);border-radius:22%;' +
  'transform:translateX(-50%);background:#1ED760;box-shadow:0 0 14px #1ED76029';
const FACE =
  '<g transform="translate(724 549.5) scale(1.35) translate(-724 -549.5)" fill="#FEFEFE">' +
  '<path d="M318 497A116 116 0 0 0 537 497ZM911 497A116 116 0 0 0 1130 497Z"/>' +
  '<path d="M278 476H578M872 476H1022H1172" stroke="#232430" stroke-width="47" stroke-linecap="round"/>' +
  '<rect x="-48" y="-48" width="96" height="96" rx="23" transform="translate(723.5 593.5) rotate(45)"/></g>';

/**
 * For the body of the served web page: the splash from the first frame until the app is there. Looks like
 * StartupSplash.tsx. Pure text, so that the server can import it.
 */
export const pageSplash =
  `<div id="${PAGE_SPLASH_ID}" aria-hidden="true" style="position:fixed;inset:0;z-index:1;background:${BACKGROUND}">` +
  `<svg viewBox="-47 -246 1542 1542" style="${MARK}">${FACE}</svg></div>` +
  `<noscript><style>#${PAGE_SPLASH_ID}{display:none}</style></noscript>`;

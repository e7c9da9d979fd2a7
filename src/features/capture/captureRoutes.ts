/** As the navigation state names it. */
export const CAP_GALLERY_ROUTE_NAME = 'cap/gallery';

export const capEntryRoute = (id: string) => `/cap/entry/${encodeURIComponent(id)}`;
export const capScanRoute = (id: string) => `/cap/scan/${encodeURIComponent(id)}`;

/** The gallery with this item beside its list, on wide windows. */
export function capGallerySelectedRoute(kind: string, id: string): string {
  return `/cap/gallery?${kind === 'entry' ? 'entry' : 'scan'}=${encodeURIComponent(id)}`;
}

/** Journeys set it in the page to see the app on a device that can't read photos. */
declare global {
  var __VELMARION_WITHOUT_CAPTURE__: boolean | undefined;
}

/** Stands alone, since screens ask for it that load nothing else of the capture. */
export const CAP_ML_AVAILABLE: boolean = globalThis.__VELMARION_WITHOUT_CAPTURE__ !== true;

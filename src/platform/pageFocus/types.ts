/** What of the router this needs. */
export interface Pages {
  addListener: (event: 'state', listener: () => void) => () => void;
  getCurrentRoute: () => { key: string } | undefined;
}

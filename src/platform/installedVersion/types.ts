/** Of the app as it was installed; updates over the air don't change it. Null where the platform can't tell. */
export interface InstalledVersion {
  version: string | null;
  build: string | null;
}

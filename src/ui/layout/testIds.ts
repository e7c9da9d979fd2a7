/** The identifier of a part of something; parts of a thing without one have none either. */
export const partTestID = (testID: string | undefined, suffix: string) =>
  testID === undefined ? undefined : testID + suffix;

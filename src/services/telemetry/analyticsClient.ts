export type AnalyticsProperties = Record<string, unknown>;

/** What every sender speaks to; which service stands behind it is the edition's business. */
export interface AnalyticsClient {
  capture(event: string, properties?: AnalyticsProperties): void;
  captureException(error: unknown, properties?: AnalyticsProperties): void;
  screen(name: string, properties?: AnalyticsProperties): void;
  identify(userId: string, properties?: AnalyticsProperties): void;
  reset(): void;
}

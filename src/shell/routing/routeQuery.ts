export type RouteParams = Record<string, string | string[] | undefined>;

/** A screen's parameters, written as the query of an address; "" without any. */
export function toQuery(parameters: RouteParams): string {
  const query = Object.entries(parameters)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');
  return query && `?${query}`;
}

/** Routers hand a parameter that stands twice in an address over as a list. */
export const firstParam = (value: string | string[] | undefined): string | undefined => [value].flat()[0];

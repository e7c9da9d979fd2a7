const MAX_BREADCRUMBS = 20;

const trail: string[] = [];

/** Hours, minutes and seconds in UTC, whatever the phone's time zone. */
export function utcTimeOfDay(): string {
  return new Date().toISOString().slice(11, 19);
}

export function addBreadcrumb(text: string): void {
  trail.push(`${utcTimeOfDay()} ${text}`);
  if (trail.length > MAX_BREADCRUMBS) trail.shift();
}

/** What the app did last, oldest first; error reports carry it. */
export function getBreadcrumbs(): string[] {
  return [...trail];
}

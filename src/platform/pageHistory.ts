/**
 * What the router knows of the pages in this tab's history. In browsers it takes this in place of its own, see
 * metro.config.js: that one loses its place when somebody uses the browser's Back. If the page there then changed its
 * address, Back soon led nowhere.
 */
interface Page {
  path: string;
  /** The router's, to show the page again as it was left. */
  state: object;
}

/** Of a step that the browser doesn't make. On a busy device one may take a while. */
const LONGEST_STEP_MS = 300;
/** Until the router has built up a page that it didn't know. */
const LONGEST_WAY_MS = 2000;

export function createMemoryHistory() {
  let pages: (Page & { id: string })[] = [];
  let isStepping = false;
  /**
   * After a reload the router knows no earlier page. On Back it builds one up from its address, by way of others such as
   * home, which must not take its place in the browser's history.
   */
  let way: { to: string; latest?: Page; timer: ReturnType<typeof setTimeout> } | null = null;

  // The browser alone knows where it is: each of its entries has the id of a page.
  const idHere = (): string | undefined => window.history.state?.id;
  const here = () => pages.findIndex(({ id }) => id === idHere());
  const newId = () => Math.random().toString(36).slice(2);

  function write(page: Page): void {
    const id = idHere() ?? newId();
    const index = here();
    const hasSamePath = index < 0 || pages[index].path === page.path;
    const path = hasSamePath && !page.path.includes('#') ? page.path + location.hash : page.path;
    // After a reload the pages around this one are unknown.
    if (index < 0) pages = [{ ...page, path, id }];
    else pages[index] = { ...page, id };
    window.history.replaceState({ id }, '', path);
  }
  function leaveWay(): Page | undefined {
    clearTimeout(way?.timer);
    const latest = way?.latest;
    way = null;
    return latest;
  }
  /** It led elsewhere, as to the sign-in page. */
  function endWay(): void {
    const latest = leaveWay();
    if (latest) write(latest);
  }

  return {
    get index() {
      return Math.max(here(), 0);
    },
    get: (index: number): Page | undefined => pages[index],
    backIndex: ({ path }: Pick<Page, 'path'>) =>
      pages
        .slice(0, Math.max(here(), 0))
        .map((page) => page.path)
        .lastIndexOf(path),

    push(page: Page): void {
      endWay();
      const id = newId();
      pages = [...pages.slice(0, here() + 1), { ...page, id }];
      window.history.pushState({ id }, '', page.path);
    },

    replace(page: Page): void {
      if (way && page.path.split('#')[0] !== way.to) {
        way.latest = page;
        return;
      }
      leaveWay();
      write(page);
    },

    /** Resolves when the browser is there. Doesn't leave the app. */
    async go(by: number): Promise<void> {
      endWay();
      const index = Math.max(here(), 0);
      const steps = Math.min(Math.max(by, -index), pages.length - 1 - index);
      if (steps === 0) return;
      isStepping = true;
      await new Promise<void>((resolve) => {
        const arrive = () => {
          clearTimeout(timer);
          window.removeEventListener('popstate', arrive);
          resolve();
        };
        const timer = setTimeout(arrive, LONGEST_STEP_MS);
        window.addEventListener('popstate', arrive);
        window.history.go(steps);
      });
      isStepping = false;
      // Chrome's tab forgets a title that was set just before the step.
      const { title } = document;
      document.title = '';
      document.title = title;
    },

    /** Tells of the steps that people make by the browser's buttons. */
    listen(listener: () => void): () => void {
      const onPopState = () => {
        if (isStepping) return;
        leaveWay();
        const to = location.pathname + location.search;
        if (here() < 0) way = { to, timer: setTimeout(endWay, LONGEST_WAY_MS) };
        listener();
      };
      window.addEventListener('popstate', onPopState);
      return () => window.removeEventListener('popstate', onPopState);
    },
  };
}

import { withAppEmbedParam, withoutAppEmbedParam } from './embedParam';
import type { WebViewHandle, WebViewProps } from './types';

type PageWindow = Window & { ReactNativeWebView?: { postMessage(text: unknown): void } };

/**
 * One frame with pages of this app's own origin. The pages it went through are remembered here and each replaces the one
 * before: the browser's own history would mix them with the app's screens.
 */
export class PageFrame implements WebViewHandle {
  private visited: string[] = [];
  /** Where this class itself is sending the frame. */
  private target: string | null = null;
  private started: PageWindow['document'] | null = null;

  constructor(
    private element: HTMLIFrameElement,
    private props: () => WebViewProps,
  ) {}

  /** Returns what ends it. */
  open(url: string): () => void {
    const { element } = this;
    const start = () => this.startPage();
    const end = () => this.endLoad();
    element.addEventListener('pagestart', start);
    element.addEventListener('load', end);
    this.visited = [url];
    element.src = withAppEmbedParam(url);
    return () => {
      element.removeEventListener('pagestart', start);
      element.removeEventListener('load', end);
    };
  }

  /** Null for a page of another origin, and for the browser's own error pages. */
  private page(): PageWindow | null {
    return this.element.contentDocument ? this.element.contentWindow : null;
  }

  private startPage(): void {
    const page = this.page();
    if (!page || page.document === this.started) return;
    this.started = page.document;
    this.target = null;
    const pageUrl = withoutAppEmbedParam(page.location.href);
    // Only this very page holds this object, so no other window can speak in its name.
    page.ReactNativeWebView = {
      postMessage: (text) => {
        setTimeout(() => {
          if (page.document === this.started) this.props().onMessage?.({ text: String(text), pageUrl });
        });
      },
    };
    page.navigation?.addEventListener('navigate', (event) => this.decide(event));
    this.runScript(this.props().startScript ?? '');
    this.props().onPageChange?.({ url: pageUrl, canGoBack: this.visited.length > 1 });
  }

  private decide(event: NavigateEvent): void {
    const { url, sameDocument } = event.destination;
    if (url === this.target || sameDocument || event.downloadRequest !== null || !/^https?:/.test(url))
      return;
    if (event.navigationType === 'push' && !event.formData) {
      event.preventDefault();
      if (this.props().shouldOpen?.(url) ?? true) {
        this.visited.push(url);
        this.replacePage(url);
      }
    } else if (event.navigationType !== 'traverse' && !(this.props().shouldOpen?.(url) ?? true)) {
      event.preventDefault();
    }
  }

  private replacePage(url: string): void {
    this.target = withAppEmbedParam(url);
    this.element.contentWindow?.location.replace(this.target);
  }

  private endLoad(): void {
    const url = this.visited.at(-1)!;
    const page = this.page();
    if (!page) {
      this.props().onLoadError?.({ code: -1, description: 'The page could not be loaded', url });
      return;
    }
    if (page.location.href === 'about:blank') return; // what some browsers show before the first page
    this.startPage(); // for a page without the starting line
    const [load] = page.performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    if (load?.responseStatus >= 400) {
      this.props().onHttpError?.({ status: load.responseStatus, url: page.location.href });
    }
    this.props().onLoadEnd?.();
  }

  runScript(source: string): void {
    const page = this.page();
    if (!page || page.document !== this.started) return;
    const script = page.document.createElement('script');
    script.textContent = source;
    page.document.documentElement.append(script);
    script.remove();
  }

  goBack(): void {
    if (this.visited.length < 2) return;
    this.visited.pop();
    this.replacePage(this.visited.at(-1)!);
  }

  stopLoading(): void {
    this.element.contentWindow?.stop();
  }
}

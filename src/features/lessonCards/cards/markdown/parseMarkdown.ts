import { fromMarkdown } from 'mdast-util-from-markdown';
import { gfmTableFromMarkdown } from 'mdast-util-gfm-table';
import { gfmTable } from 'micromark-extension-gfm-table';

/** A node of the syntax tree, as far as lessons draw it. */
export interface MarkdownNode {
  type: string;
  children?: MarkdownNode[];
  /** Of leaves. */
  value?: string;
  /** Of headings, from 1. */
  depth?: number;
  /** Of lists. */
  ordered?: boolean | null;
  start?: number | null;
}

/** CommonMark and tables. */
export function parseMarkdown(source: string): MarkdownNode[] {
  const root = fromMarkdown(source, {
    extensions: [gfmTable()],
    mdastExtensions: [gfmTableFromMarkdown()],
  });
  return root.children as MarkdownNode[];
}

/** Without a first line that only repeats the page's title. */
export function stripRedundantHeading(source: string, title: string): string {
  const [firstLine] = source.split('\n', 1);
  if (firstLine !== `# ${title}`) return source;
  return source.slice(firstLine.length).replace(/^\n+/, '');
}

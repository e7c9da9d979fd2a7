import { THAI_RUN } from '@/features/lessonKit/blocks/SelectableProse';
import { THAI_RANGE_RE } from '@/ui/thai/glyphRules';

import type { MarkdownNode } from './parseMarkdown';

interface InlineStyle {
  bold?: true;
  italic?: true;
  mono?: true;
}

/** Offsets in UTF-16 units, `end` exclusive. */
export interface InlineSpan extends InlineStyle {
  start: number;
  end: number;
  thai?: true;
}

export interface FlatInline {
  text: string;
  /** Whatever isn't plain text in another script than Thai. */
  spans: InlineSpan[];
}

const OWN_STYLE: Partial<Record<string, InlineStyle>> = {
  strong: { bold: true },
  emphasis: { italic: true },
};

/** One text for a whole paragraph, so that all of it can be selected. */
export function flattenInline(nodes: readonly MarkdownNode[]): FlatInline {
  const spans: InlineSpan[] = [];
  let text = '';

  const append = (value: string, style: InlineStyle) => {
    for (const piece of value.split(THAI_RUN)) {
      const start = text.length;
      text += piece;
      const isThai = THAI_RANGE_RE.test(piece);
      if (piece !== '' && (isThai || Object.keys(style).length > 0)) {
        spans.push({ start, end: text.length, ...style, ...(isThai && { thai: true }) });
      }
    }
  };
  const walk = (children: readonly MarkdownNode[], style: InlineStyle) => {
    for (const node of children) {
      if (node.type === 'break') text += '\n';
      else if (node.type === 'inlineCode') append(` ${node.value} `, { ...style, mono: true });
      else if (node.children) walk(node.children, { ...style, ...OWN_STYLE[node.type] });
      else if (node.value !== undefined) append(node.value, style);
    }
  };
  walk(nodes, {});
  return { text, spans };
}

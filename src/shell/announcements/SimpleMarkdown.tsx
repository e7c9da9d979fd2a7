import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const BOLD_RUN = /\*\*([^*]+)\*\*/;

/** The bits between the pairs of asterisks are bold: every second one. */
export function renderBoldSegments(text: string, boldColor: string): ReactNode[] {
  return text.split(BOLD_RUN).map((segment, index) =>
    index % 2 === 0 ? (
      segment
    ) : (
      <Text key={index} style={{ fontWeight: '700', color: boldColor }}>
        {segment}
      </Text>
    ),
  );
}

/** The makers' announcements need two kinds of headings, bullets and bold text, and nothing else. */
export function SimpleMarkdown({ children }: { children: string }) {
  return (
    <View style={{ gap: 8 }}>
      {children.split('\n').map((line, index) => {
        const text = line.trim();
        return text === '' ? null : <Block key={index} text={text} isFirst={index === 0} />;
      })}
    </View>
  );
}

function Block({ text, isFirst }: { text: string; isFirst: boolean }) {
  if (text.startsWith('### ')) return <Heading text={text.slice(4)} size={14} marginTop={isFirst ? 0 : 4} />;
  if (text.startsWith('## ')) return <Heading text={text.slice(3)} size={16} marginTop={isFirst ? 0 : 8} />;
  if (text.startsWith('- ')) return <Bullet text={text.slice(2)} />;
  return <Paragraph text={text} />;
}

function Heading({ text, size, marginTop }: { text: string; size: 14 | 16; marginTop: number }) {
  const { surface } = useAppTheme();
  return (
    <Text
      accessibilityRole="header"
      aria-level={2}
      style={{
        marginTop,
        fontSize: size,
        lineHeight: size * 1.5,
        fontWeight: size === 14 ? '600' : '700',
        color: surface.text,
      }}
    >
      {text}
    </Text>
  );
}

function Bullet({ text }: { text: string }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', gap: 8 }}>
      <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>•</Text>
      <View style={{ flex: 1 }}>
        <Paragraph text={text} />
      </View>
    </View>
  );
}

function Paragraph({ text }: { text: string }) {
  const { surface } = useAppTheme();
  return (
    <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
      {renderBoldSegments(text, surface.text)}
    </Text>
  );
}

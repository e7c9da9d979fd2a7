import { useState } from 'react';

import type { CourseLevelTheme } from '@/features/courseContent/levelTheme';
import type { CourseV3VocabItem, LocaleV3 } from '@/features/courseContent/types';

import { UnitVocabRow } from './UnitVocabRow';

interface UnitWordRowsProps {
  words: CourseV3VocabItem[];
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  headwordSize?: number;
  /** Also above the first row. */
  dividerOnTop?: boolean;
}

/** At most one word shows its example. */
export function UnitWordRows({ words, dividerOnTop = false, ...row }: UnitWordRowsProps) {
  const [expandedSlug, setExpandedSlug] = useState<string | null>(null);
  return words.map((word, index) => {
    const expanded = word.slug === expandedSlug;
    return (
      <UnitVocabRow
        key={word.slug}
        {...row}
        word={word}
        index={index}
        showDivider={dividerOnTop || index > 0}
        expanded={expanded}
        onToggle={() => setExpandedSlug(expanded ? null : word.slug)}
      />
    );
  });
}

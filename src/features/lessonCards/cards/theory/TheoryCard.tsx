import { contractViolation } from '@/features/courseContent/contract';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';

import { SyllableStructureTheory } from './SyllableStructureTheory';
import { ToneRulesInline } from './ToneRulesInline';

/** Lessons that live in the app; the card only names one. */
export function TheoryCard(props: CourseV3CardProps<'theory'>) {
  const { builtin } = props.card;
  switch (builtin) {
    case 'toneRules':
      return <ToneRulesInline {...props} />;
    case 'syllableStructure':
      return <SyllableStructureTheory {...props} />;
    default:
      return contractViolation('theory card builtin 越界', { builtin: String(builtin) });
  }
}

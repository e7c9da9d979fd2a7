import type { Ref } from 'react';

import { ConsonantChart, type ConsonantChartHandle } from '../charts/ConsonantChart';
import { FinalsChart } from '../charts/FinalsChart';
import { RulesList } from '../rules/RulesList';
import { ToneTables } from '../tones/ToneTables';
import { TranscriptionGuide } from '../transcription/TranscriptionGuide';
import { VowelChart } from '../vowels/VowelChart';
import { ReferenceScroll } from '../widgets/ReferenceScroll';
import type { BasicsView } from './basicsRoute';

interface TabBodyProps {
  view: BasicsView;
  chart: Ref<ConsonantChartHandle>;
  onPressLetter: (letter: string) => void;
  onOpenFinals: () => void;
}

/** One of the reference pages. */
export function TabBody({ view, chart, onPressLetter, onOpenFinals }: TabBodyProps) {
  const { tab, located } = view;
  // These two scroll by themselves.
  if (tab === 'tones') {
    const tone = located?.kind === 'tone' ? located.tone : null;
    return <ToneTables highlightTone={tone} scrollToRule={view.toneRule} />;
  }
  if (tab === 'rules') return <RulesList scrollToRule={view.rule} onOpenFinals={onOpenFinals} />;
  return (
    <ReferenceScroll testID="basics-body">
      {tab === 'consonants' && (
        <ConsonantChart
          ref={chart}
          selectedLetter={view.selectedLetter}
          highlightSound={located?.kind === 'sound' ? located.sound : null}
          onPressLetter={onPressLetter}
        />
      )}
      {tab === 'finals' && <FinalsChart />}
      {tab === 'vowels' && <VowelChart highlightIpa={located?.kind === 'vowel' ? located.ipa : null} />}
      {tab === 'transcription' && <TranscriptionGuide />}
    </ReferenceScroll>
  );
}

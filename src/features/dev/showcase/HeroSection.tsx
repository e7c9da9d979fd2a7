import { useState } from 'react';

import { AudioButtonShell } from '@/features/lessonKit/frame/AudioButtonShell';
import { SessionHero } from '@/features/lessonKit/frame/SessionHero';
import { type SessionTone, SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';

import { Section } from './Section';

const TONES = [
  { value: 'level1', label: 'L1' },
  { value: 'learn', label: '学新词' },
  { value: 'review', label: '复习' },
  { value: 'neutral', label: '专项练习' },
] satisfies { value: SessionTone; label: string }[];

export function HeroSection() {
  const [tone, setTone] = useState<(typeof TONES)[number]['value']>('level1');
  return (
    <Section title="新部件 · SessionHero（学习题目的色块）">
      <M3SegmentedControl
        value={tone}
        onChange={setTone}
        options={TONES.map((each) => ({ ...each, testID: `v3-showcase-hero-tone-${each.value}` }))}
      />
      <SessionToneProvider tone={tone}>
        <SessionHero eyebrow="听音选词" title="选出你听到的词" minHeight={260}>
          <AudioButtonShell
            size="lg"
            variant="solid"
            state="idle"
            accessibilityLabel="播放"
            testID="v3-showcase-hero-audio"
          />
        </SessionHero>
      </SessionToneProvider>
    </Section>
  );
}

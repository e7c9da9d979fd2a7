import { render, screen } from '@testing-library/react-native';

import { loadTexts } from '@/locales/i18n';

import { engine } from '../../engines/consonant-2048/engine';
import { DEFAULT_CONFIG } from '../../engines/consonant-2048/rules';
import { Consonant2048Board } from './Consonant2048Board';

beforeAll(() => loadTexts('games'));

const state = engine.init({
  deal: {
    kind: 'consonants',
    consonants: [{ thaiLetter: 'ก', initialSound: 'g', class: 'B', thaiName: 'กอ', sampleWord: 'ไก่' }],
    userProgress: {},
  },
  config: DEFAULT_CONFIG,
  mode: 'training',
  seed: 1,
});

test('a small phone held upright still leads to the rules', () => {
  render(
    <Consonant2048Board
      boardSize={{ width: 359, height: 334 }}
      layout="stack"
      short
      state={state}
      dispatch={() => {}}
      effects={{ subscribe: () => () => {} }}
      paused={false}
      reducedMotion
      colors={{} as never}
      display={{}}
    />,
  );
  expect(screen.getByTestId('c2048-rules-open')).toBeOnTheScreen();
});

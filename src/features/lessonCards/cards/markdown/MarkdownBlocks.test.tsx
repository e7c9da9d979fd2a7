import { render, screen } from '@testing-library/react-native';

import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';

import { MarkdownBlocks } from './MarkdownBlocks';
import { parseMarkdown } from './parseMarkdown';

test('a table is read row by row', () => {
  const nodes = parseMarkdown('| Dish | Baht |\n|---|---|\n| ข้าว | 40 |\n| ชา | 20 |');
  render(
    <MarkdownBlocks nodes={nodes} keyPrefix="md" levelTheme={getCourseV3LevelTheme('LEVEL_1', false)} />,
  );
  expect(screen.root).toHaveTextContent('DishBahtข้าว40ชา20');
});

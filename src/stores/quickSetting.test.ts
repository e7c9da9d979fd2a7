import { createQuickSetting } from './quickSetting';

test.each([
  ['one choice', 'b', [false], 'a'],
  ['both of two', 'bc', [false, false], 'a'],
  ['only the first', 'bc', [false, true], 'c'],
  ['only the last', 'bc', [true, false], 'b'],
  ['the first, which was chosen again', 'bab', [false, true, true], 'b'],
])('when %s can’t be saved, what the server has is shown', async (_, choices, outcomes, expected) => {
  let shown = 'a';
  const change = createQuickSetting(
    () => shown,
    (value) => (shown = value),
  );
  const saves = [...choices].map((choice, index) => {
    const saving = change(choice, async () => outcomes[index]);
    expect(shown).toBe(choice);
    return saving;
  });
  expect(await Promise.all(saves)).toEqual(outcomes);
  expect(shown).toBe(expected);
});

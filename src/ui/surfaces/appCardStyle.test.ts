import { appSurface } from '../theme/surfaceTokens';
import { appCardStyle, blankSlotStyle } from './appCardStyle';
import { tonalBlankSlotStyle } from './TonalSurface';

test('an elevated card has a shadow on light screens and an outline on dark ones', () => {
  const light = appCardStyle(appSurface.light, undefined, 'elevated');
  expect(light).toMatchObject({ backgroundColor: '#FFFFFF', borderRadius: 16, elevation: 5 });
  expect(light).not.toHaveProperty('borderWidth');

  const dark = appCardStyle(appSurface.dark, undefined, 'elevated', 24);
  expect(dark).toMatchObject({ backgroundColor: '#1C202C', borderRadius: 24, borderWidth: 1 });
  expect(dark).not.toHaveProperty('elevation');
});

test('empty answer slots show which one is next', () => {
  expect(blankSlotStyle(appSurface.light).borderColor).toBe('#15803D');
  expect(blankSlotStyle(appSurface.light, false).borderColor).toBe('#E7EAE5');
  expect(tonalBlankSlotStyle('#00451B', false)).toMatchObject({
    borderColor: 'rgba(0, 69, 27, 0.2)',
    backgroundColor: 'rgba(0, 69, 27, 0.09)',
  });
});

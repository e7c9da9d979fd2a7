import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { ModalWindow } from './ModalWindow.ios';
import { inSystemWindow } from './systemWindow';

test('an iPhone’s layers make room for the system’s picker and come back after it, also when it fails', async () => {
  render(
    <ModalWindow onRequestClose={() => {}}>
      <Text>Choose a photo</Text>
    </ModalWindow>,
  );
  let fail = (_reason: Error) => {};
  let picking: Promise<unknown> | undefined;
  await act(async () => {
    picking = inSystemWindow(() => new Promise((_resolve, reject) => (fail = reject)));
  });
  expect(screen.getByText('Choose a photo', { includeHiddenElements: true })).not.toBeVisible();
  await act(async () => {
    fail(new Error('No photo could be read'));
    await expect(picking).rejects.toThrow('No photo could be read');
  });
  expect(screen.getByText('Choose a photo')).toBeVisible();
});

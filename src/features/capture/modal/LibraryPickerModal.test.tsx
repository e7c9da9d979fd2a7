import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { photoLibrary } from '@/platform/photoLibrary/photoLibrary';

import { LibraryPickerModal } from './LibraryPickerModal';

jest.mock('@/platform/photoLibrary/photoLibrary', () => ({
  photoLibrary: {
    requestAccess: async () => ({ scope: 'all', canAskAgain: true }),
    listPhotos: async () => ({
      assets: ['far', 'near'].map((id) => ({ id, uri: `asset:${id}` })),
      endCursor: null,
      hasNextPage: false,
    }),
    subscribeChanges: () => () => {},
    readLocalUri: jest.fn(),
    forgetChosen() {},
  },
}));

test('a photo that is still being fetched gives way to the next choice', async () => {
  let arrive: (uri: string) => void;
  jest
    .mocked(photoLibrary.readLocalUri)
    .mockImplementation(({ id }) =>
      id === 'far' ? new Promise((resolve) => (arrive = resolve)) : Promise.resolve('file:near'),
    );
  const onSelect = jest.fn();
  render(<LibraryPickerModal visible onClose={jest.fn()} onSelect={onSelect} />);
  fireEvent.press(await screen.findByTestId('library-picker-cell-far'));
  await act(async () => fireEvent.press(screen.getByTestId('library-picker-cell-near')));
  await act(async () => arrive('file:far'));
  expect(onSelect.mock.calls).toEqual([['file:near']]);
});

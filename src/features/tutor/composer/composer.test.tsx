import { fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, createRef } from 'react';
import type { View } from 'react-native';

import { ConversationInput } from './ConversationInput';

type Props = ComponentProps<typeof ConversationInput>;

const onSend = jest.fn();
const composer = (props: Partial<Props>) => (
  <ConversationInput
    disabled={false}
    onSend={onSend}
    onPickImage={() => {}}
    isUploadingImage={false}
    onClearImage={() => {}}
    isUploadingFile={false}
    onClearFile={() => {}}
    isRecording={false}
    isVoiceBusy={false}
    onToggleRecord={() => {}}
    keyboardOpen={false}
    attachButtonRef={createRef<View>()}
    {...props}
  />
);

const BUTTONS = { send: 'send-button', attach: 'pick-image-button', record: 'voice-button' };
const usable = () =>
  Object.entries(BUTTONS)
    .filter(([, testID]) => !screen.getByTestId(`conversation-${testID}`).props.accessibilityState?.disabled)
    .map(([name]) => name);

const text = { prefillText: 'Hello', prefillKey: 1 };
test.each<[string, Partial<Props>, string[]]>([
  ['nothing written', {}, ['attach', 'record']],
  ['only spaces', { prefillText: '  ', prefillKey: 1 }, ['attach', 'record']],
  ['a text', text, ['send', 'attach', 'record']],
  ['only a picture', { pendingImageUri: 'file:///photo.jpg' }, ['send', 'attach', 'record']],
  ['a reply on its way', { ...text, disabled: true }, []],
  ['an upload', { ...text, isUploadingFile: true }, ['record']],
  ['a recording', { ...text, isRecording: true }, ['attach', 'record']],
  ['a recording about to begin', { ...text, isVoiceBusy: true }, ['send', 'attach']],
])('what can be pressed with %s', (_, props, expected) => {
  render(composer(props));
  expect(usable()).toEqual(expected);
});

test('a text is sent once, and the same one can be put in again', () => {
  const { rerender } = render(composer({}));
  const field = () => screen.getByTestId('conversation-text-input');
  fireEvent.changeText(field(), ' Hello ');
  fireEvent.press(screen.getByTestId('conversation-send-button'));
  expect(onSend.mock.calls).toEqual([['Hello']]);
  expect(field().props.value).toBe('');
  for (const prefillKey of [1, 2]) {
    rerender(composer({ prefillText: 'Hello', prefillKey }));
    expect(field().props.value).toBe('Hello');
    fireEvent.changeText(field(), '');
  }
});

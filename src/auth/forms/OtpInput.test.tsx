import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { OtpInput } from './OtpInput';

function CodeField({ onComplete }: { onComplete: (code: string) => void }) {
  const [code, setCode] = useState('');
  return <OtpInput value={code} onChange={setCode} onComplete={onComplete} />;
}

/** As browsers and Android tell of it: a digit typed over itself is no new text. */
function type(digits: string) {
  [...digits].forEach((key, cell) => {
    const field = screen.getByTestId(`otp-${cell}`);
    const isNewText = field.props.value !== key;
    fireEvent(field, 'keyPress', { nativeEvent: { key } });
    if (isNewText) fireEvent.changeText(field, key);
    act(() => jest.runOnlyPendingTimers());
  });
}

test('a refused code is typed anew from its first digit, and sent once it is whole', () => {
  jest.useFakeTimers();
  const onComplete = jest.fn();
  render(<CodeField onComplete={onComplete} />);
  type('497936');
  type('497963');
  type('123456');
  expect(onComplete.mock.calls).toEqual([['497936'], ['497963'], ['123456']]);
});

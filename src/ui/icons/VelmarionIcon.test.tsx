import { render, screen } from '@testing-library/react-native';

import { getVelmarionIcon, VelmarionIcon } from './VelmarionIcon';

test.each([
  [' Close ', 'close'],
  ['arrow-back', 'arrow_back'],
  ['favorite', 'star'],
  ['xmark', 'clear'],
])('%j is drawn as %j', (spelled, name) => {
  expect(getVelmarionIcon(spelled)).toBe(getVelmarionIcon(name));
});

test.each(['Arrow-Sideways ', 'toString'])('the unknown name %j fails as it was written', (name) => {
  expect(() => getVelmarionIcon(name)).toThrow(`Unknown VelmarionIcon name: ${name}`);
});

test.each([
  [{}, { strokeWidth: 1.6, fill: 'none' }],
  [{ fill: true }, { strokeWidth: 2, fill: 'none' }],
  [{ solid: true }, { strokeWidth: 2, fill: '#123456' }],
  [
    { solid: true, strokeWidth: 1 },
    { strokeWidth: 1, fill: '#123456' },
  ],
])('with %j it draws %j', (props, look) => {
  render(<VelmarionIcon name="check_circle" color="#123456" testID="icon" {...props} />);
  const { strokeWidth, fill } = screen.getByTestId('icon').props;
  expect({ strokeWidth, fill }).toEqual(look);
  expect(screen.getByLabelText('check_circle')).toBeTruthy();
});

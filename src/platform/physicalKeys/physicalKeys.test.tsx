/** @jest-environment jsdom */
import { renderHook } from '@testing-library/react-native';

import { usePhysicalKeys } from './physicalKeys.web';

const heard: string[] = [];
const press = (key: string, on: Element = document.body, more: KeyboardEventInit = {}) =>
  on.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true, ...more }));

function element(html: string): Element {
  document.body.innerHTML = html;
  return document.body.firstElementChild!;
}

beforeEach(() => {
  heard.length = 0;
  document.body.innerHTML = '';
});

test('the latest that wants a key gets it', () => {
  renderHook(() => usePhysicalKeys(true, ({ key }) => heard.push(`below ${key}`) > 0));
  const { unmount } = renderHook(() =>
    usePhysicalKeys(true, ({ key }) => key === 'a' && heard.push('above a') > 0),
  );
  press('a');
  press('b');
  unmount();
  press('a');
  expect(heard).toEqual(['above a', 'below b', 'below a']);
});

test('keys that belong to somebody else are left alone', () => {
  renderHook(() => usePhysicalKeys(true, ({ key }) => heard.push(key) > 0));
  press('c', document.body, { ctrlKey: true });
  press('a', element('<input>'));
  press('Enter', element('<div role="dialog" aria-modal="true"></div>'));
  expect(heard).toEqual([]);

  const button = element('<button>Slow</button>');
  press('Enter', button);
  expect(heard).toEqual([]);
  button.dispatchEvent(new Event('pointerdown', { bubbles: true }));
  press('Enter', button);
  expect(heard).toEqual(['Enter']);
  press('Tab', button);
  press('Enter', button);
  expect(heard).toEqual(['Enter', 'Tab']);
});

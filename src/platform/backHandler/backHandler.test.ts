/** @jest-environment jsdom */
import { installBackListener, pushBackHandler } from './backHandler.web';

const routerSaw: string[] = [];
const settled = () => new Promise((resolve) => setTimeout(resolve, 100));

beforeAll(() => {
  installBackListener();
  window.addEventListener('popstate', () => routerSaw.push(location.pathname));
});

beforeEach(() => {
  for (const path of ['/a', '/b', '/c']) history.pushState(null, '', path);
  routerSaw.length = 0;
});

/** As the browser's button does it: not through the page's own history functions. */
const pressBack = async () => {
  History.prototype.back.call(history);
  await settled();
};

test('the browser’s Back closes what is open and leaves the page where it is', async () => {
  const closeDialog = jest.fn();
  const remove = pushBackHandler(closeDialog);
  await pressBack();
  expect(closeDialog).toHaveBeenCalledTimes(1);
  expect(location.pathname).toBe('/c');
  expect(routerSaw).toEqual([]);

  remove();
  await pressBack();
  expect(location.pathname).toBe('/b');
  expect(routerSaw).toEqual(['/b']);
});

test('a handler that declines leaves Back to the one below, then to the router', async () => {
  const below = jest.fn(() => false);
  const removals = [pushBackHandler(below), pushBackHandler(() => false)];
  await pressBack();
  expect(below).toHaveBeenCalledTimes(1);
  expect(routerSaw).toEqual(['/b']);
  removals.forEach((remove) => remove());
});

test('the router’s own steps back pass an open dialog', async () => {
  const closeDialog = jest.fn();
  const remove = pushBackHandler(closeDialog);
  history.go(-2);
  await settled();
  expect(closeDialog).not.toHaveBeenCalled();
  expect(routerSaw).toEqual(['/a']);
  remove();
});

test('Escape closes one thing a press, and none while a text is being composed', () => {
  const closed: string[] = [];
  const removals = [
    pushBackHandler(() => void closed.push('sheet')),
    pushBackHandler(() => void closed.push('dialog')),
  ];
  // As text fields do.
  document.body.addEventListener('keydown', (event) => event.stopPropagation());
  const otherModal = jest.fn();
  document.addEventListener('keyup', otherModal);
  const press = (isComposing = false) => {
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, isComposing }));
    document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
  };
  press(true);
  expect(closed).toEqual([]);
  press();
  removals.pop()!();
  press();
  expect(closed).toEqual(['dialog', 'sheet']);
  expect(otherModal).not.toHaveBeenCalled();
  removals.pop()!();
});

import { renderHook } from '@testing-library/react-native';

import { hasFloatingBallClaim, useClaimFloatingBall, useNavigationStore } from './navigationStore';

test('the floating button stays hidden until the last claim is gone', () => {
  const isHidden = () => hasFloatingBallClaim(useNavigationStore.getState(), 'hidden');
  const card = renderHook(() => useClaimFloatingBall('hidden'));
  const question = renderHook(({ on }: { on: boolean }) => useClaimFloatingBall('hidden', on), {
    initialProps: { on: true },
  });
  card.unmount();
  expect(isHidden()).toBe(true);
  question.rerender({ on: false });
  expect(isHidden()).toBe(false);

  const onChange = jest.fn();
  const stop = useNavigationStore.subscribe(onChange);
  useNavigationStore.getState().releaseFloatingBall('nobody');
  stop();
  expect(onChange).not.toHaveBeenCalled();
});

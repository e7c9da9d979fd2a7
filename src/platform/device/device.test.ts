import { getDeviceInfo } from './device.web';

test.each([
  [
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_4_1 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.4.1 Mobile/15E148 Safari/604.1',
    ['iOS', '17.4.1', 'iPhone'],
  ],
  [
    'Mozilla/5.0 (Linux; Android 13; Pixel 7 Build/TQ3A.230805.001) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/126.0.0.0 Mobile Safari/537.36',
    ['Android', '13', 'Pixel 7'],
  ],
  [
    'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/126.0.0.0 Safari/537.36',
    ['Mac OS', '10.15.7', 'Macintosh'],
  ],
  ['Mozilla/5.0 (X11; Linux x86_64; rv:127.0) Gecko/20100101 Firefox/127.0', ['Linux', '', null]],
  ['', ['', '', null]],
])('%s runs on %j', (userAgent, [osName, osVersion, model]) => {
  Object.assign(globalThis, { navigator: { userAgent } });
  expect(getDeviceInfo()).toEqual({ osName, osVersion, model });
});

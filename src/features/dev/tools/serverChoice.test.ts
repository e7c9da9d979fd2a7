import { toServerAddress } from './serverChoice';

test.each([
  ['  https://test.example ', 'https://test.example'],
  ['http://localhost:5003//', 'http://localhost:5003'],
  ['http://10.0.2.2:3000/base/', 'http://10.0.2.2:3000/base'],
  ['HTTPS://test.example', null],
  ['ftp://test.example', null],
  ['test.example', null],
  ['http://', null],
  ['https:///path', null],
  ['http://two words', null],
  ['http://test.example:99999', null],
  ['https://test.example/?path=', null],
  ['   ', null],
])('%j as a server', (text, address) => expect(toServerAddress(text)).toBe(address));

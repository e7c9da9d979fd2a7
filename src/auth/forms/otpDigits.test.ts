import { cellMetrics, enterText, eraseDigit } from './otpDigits';

test.each([
  // code, cell, its new text, the code then, the cell in focus
  ['', 0, '4', '4', 1],
  ['', 0, '123456', '123456', 5],
  ['', 0, 'code 12 34-56!', '123456', 5],
  ['', 0, '123', '3', 1],
  ['', 0, '๑๒３', '', 0],
  ['12', 4, '7', '127', 5],
  ['123456', 2, '', '12456', 2],
  // A new digit beside the old one replaces it, also in the last cell.
  ['123456', 5, '67', '123457', 5],
  ['123456', 5, '76', '123457', 5],
  ['123456', 4, '57', '123476', 5],
  // In the first cell it begins another code.
  ['123456', 0, '7', '7', 1],
  ['123456', 0, '71', '7', 1],
  // So does a pasted code.
  ['123456', 0, '1987 650', '987650', 5],
  ['123456', 0, '987 6501', '987650', 5],
])('code "%s", cell %i changes to "%s": "%s", focus %i', (code, cell, text, expected, focus) => {
  expect(enterText(code, 6, cell, text)).toEqual({ code: expected, focus });
});

test.each([
  ['12', 1, { code: '1', focus: 1 }],
  ['12', 2, { code: '1', focus: 1 }],
  ['', 0, null],
])('backspace in "%s", cell %i', (code, cell, expected) => {
  expect(eraseDigit(code, 6, cell)).toEqual(expected);
});

test.each([
  [null, { width: 46, gap: 10 }],
  [200, { width: 36, gap: 6 }],
  [300, { width: 43, gap: 8 }],
  [400, { width: 46, gap: 10 }],
])('a row %s wide', (rowWidth, expected) => {
  expect(cellMetrics(rowWidth, 6)).toEqual(expected);
});

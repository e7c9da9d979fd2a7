import { cleanLine, readLines } from './readLines';

test.each([
  ['น้ํา\n\n', 'น้ำ'],
  ['น\u0e4d\u0e49า', 'น้ำ'],
  ['น้้า', 'น้ำ'],
  ['ข้าวผัด  50   บาท\n', 'ข้าวผัด 50 บาท'],
  ['น้ามะนาว ตัมยำกุ้ง สัมตำ', 'น้ำมะนาว ต้มยำกุ้ง ส้มตำ'],
  ['คะน้า หน้าร้าน ห้ามสัมผัส', 'คะน้า หน้าร้าน ห้ามสัมผัส'],
])('%j is read as %s', (text, line) => {
  expect(cleanLine(text)).toBe(line);
});

const line = (text: string, y0: number, y1: number, confidence = 90) => ({
  text,
  confidence,
  bbox: { x0: 10, x1: 60, y0, y1 },
});

test('the second reading has lines of the height that is read best', async () => {
  const read = jest
    .fn()
    .mockResolvedValueOnce({ width: 100, height: 200, lines: [line('กิน', 0, 46), line('กา', 60, 61, 50)] })
    .mockResolvedValueOnce({
      width: 50,
      height: 100,
      lines: [
        line('กิน\n', 10, 30),
        line(' \n', 40, 50),
        line('ว', 40, 50),
        line('ะจ', 40, 50, 70),
        line('ข้าว', 50, 70),
      ],
    });
  const { blocks, fullText } = await readLines(read);
  expect(fullText).toBe('กิน\nข้าว');
  expect(blocks).toMatchObject([
    { text: 'กิน', confidence: 0.9 },
    { text: 'ข้าว', confidence: 0.9 },
  ]);
  expect(read.mock.calls).toEqual([[1], [0.5]]);
});

test('a line stands in its box with some air, inside the picture', async () => {
  const bbox = { x0: 1, x1: 60, y0: 40, y1: 60 };
  const lines = [{ text: 'กิน', confidence: 90, bbox }];
  const { blocks } = await readLines(async () => ({ width: 100, height: 200, lines }));
  const { x, y, w, h } = blocks[0].box;
  expect([x, y, w, h].map((share) => Number(share.toFixed(3)))).toEqual([0, 0.185, 0.63, 0.13]);
});

test('a picture without Thai is read once', async () => {
  const read = jest.fn().mockResolvedValue({ width: 100, height: 100, lines: [] });
  await expect(readLines(read)).resolves.toEqual({ blocks: [], fullText: '' });
  expect(read).toHaveBeenCalledTimes(1);
});

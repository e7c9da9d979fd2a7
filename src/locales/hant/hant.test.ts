type Loader = typeof import('./loader');

const mockToHant = jest.fn((text: string) => `T${text}`);
let mockFailures = 0;
let mockLoads = 0;

async function mockImportBundle() {
  mockLoads += 1;
  if (mockFailures-- > 0) throw new Error('offline');
  return { HANT_RESOURCES: {}, toHant: mockToHant, toHans: (text: string) => `S${text}` };
}

function freshLoader(): Loader {
  let loader!: Loader;
  jest.isolateModules(() => {
    loader = require('./loader');
  });
  return loader;
}

jest.mock('./importBundle', () => ({ importBundle: () => mockImportBundle() }));

describe('loading', () => {
  beforeEach(() => {
    mockLoads = 0;
    mockFailures = 0;
  });

  test('a failed load is told to all who share it and tried again by the next call', async () => {
    mockFailures = 1;
    const loader = freshLoader();
    const results = await Promise.allSettled([loader.loadHant(), loader.loadHant()]);
    expect(results.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
    expect(mockLoads).toBe(1);
    expect(() => loader.toHansQuery('泰语')).toThrow('[zh-hant] toHansQuery called before loadHant()');

    await Promise.all([loader.loadHant(), loader.loadHant()]);
    await loader.loadHant();
    expect(mockLoads).toBe(2);
    expect(loader.toHansQuery('泰語')).toBe('S泰語');
  });

  test('only Chinese texts of a reply are converted, never its keys', async () => {
    const loader = freshLoader();
    await loader.loadHant();
    const reply = {
      词: ['水', 'น้ำ', { en: 'water', n: 3, none: null }],
      rare: '𠀀',
      'https://a.example': true,
    };
    expect(loader.toHantDeep(reply)).toEqual({
      ...reply,
      词: ['T水', 'น้ำ', { en: 'water', n: 3, none: null }],
    });
  });
});

test.each([
  ['台湾', '台灣'],
  ['用户登录', '用戶登錄'],
  ['说明了面试和表演', '說明了面試和表演'],
  ['干净的头发，出发', '乾淨的頭髮，出發'],
  ['面包发霉了，点赞', '麵包發霉了，點讚'],
])('%s reads %s in Traditional, and back', (simplified, traditional) => {
  const { toHant, toHans } = require('./bundle') as typeof import('./bundle');
  expect(toHant(simplified)).toBe(traditional);
  expect(toHans(traditional)).toBe(simplified);
});

test('who types 飯店 in Taiwan looks for a hotel', () => {
  const { toHans } = require('./bundle') as typeof import('./bundle');
  expect(toHans('飯店')).toBe('酒店');
});

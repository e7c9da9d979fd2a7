import path from 'node:path';

const projectDir = path.join(__dirname, '../..');
const googleFont = (file: string) => path.join(projectDir, 'node_modules/@expo-google-fonts', file);
const interfaceFont = (file: string) => path.join(projectDir, 'assets/fonts/subset', file);

/** The app's Thai font styles, by the names under which the app tells them to a page. */
export const THAI_PAGE_FONTS: Record<string, { family: string; file: string }> = {
  standard: {
    family: 'NotoSansThaiLooped',
    file: googleFont('noto-sans-thai-looped/400Regular/NotoSansThaiLooped_400Regular.ttf'),
  },
  sarabun: { family: 'Sarabun', file: googleFont('sarabun/400Regular/Sarabun_400Regular.ttf') },
  pridi: { family: 'Pridi', file: googleFont('pridi/Pridi_400Regular.ttf') },
  niramit: { family: 'Niramit', file: googleFont('niramit/Niramit_400Regular.ttf') },
  advertising: {
    family: 'NotoSansThai',
    file: googleFont('noto-sans-thai/400Regular/NotoSansThai_400Regular.ttf'),
  },
  kanit: { family: 'Kanit', file: googleFont('kanit/400Regular/Kanit_400Regular.ttf') },
  prompt: { family: 'Prompt', file: googleFont('prompt/400Regular/Prompt_400Regular.ttf') },
  mitr: { family: 'Mitr', file: googleFont('mitr/400Regular/Mitr_400Regular.ttf') },
};

export const PAGE_FONT_FILES: ReadonlyMap<string, string> = new Map([
  ['InterTight-Regular', interfaceFont('InterTight_400Regular-subset.ttf')],
  ['InterTight-Medium', interfaceFont('InterTight_500Medium-subset.ttf')],
  ...Object.values(THAI_PAGE_FONTS).map(({ family, file }): [string, string] => [family, file]),
]);

/** What the tests draw: letters and words that lines and boxes like to cut. */
import { PALETTE } from '@/ui/theme/palette';

export const GREETING = 'สวัสดี';
export const LOANWORD = 'โปรโมชั่น';

export const THAI_DEBUG_PHRASES = [
  { label: 'Tall leading vowels', thai: 'ใจ ใน โชคดี ไม่' },
  { label: 'Stacked vowels + tones', thai: `${GREETING} ภาษาไทย เสียง` },
  { label: 'Above + below vowels', thai: 'รู้ ปู่ หมู ว่า ห้า' },
  { label: 'Complex clusters', thai: `${LOANWORD} ใกล้` },
  { label: 'Mixed all', thai: 'โชคดีในใจ สวัสดีภาษาไทย เสียงปู่รู้ว่า โปรโมชั่นใหม่ ใกล้ห้า' },
];

export const THAI_MARK_GROUPS = [
  {
    title: 'Front (เ แ โ ใ ไ)',
    color: PALETTE.HEX_2563EB,
    tint: PALETTE.HEX_EFF6FF,
    entries: [
      ['\u0e40', 'sara e'],
      ['\u0e41', 'sara ae'],
      ['\u0e42', 'sara o'],
      ['\u0e43', 'sara ai mai muan'],
      ['\u0e44', 'sara ai mai malai'],
    ],
  },
  {
    title: 'Above (◌ั ◌ิ ◌ี ◌ึ ◌ื ◌็)',
    color: PALETTE.HEX_7C3AED,
    tint: PALETTE.HEX_F5F3FF,
    entries: [
      ['\u0e31', 'mai han akat'],
      ['\u0e34', 'sara i'],
      ['\u0e35', 'sara ii'],
      ['\u0e36', 'sara ue'],
      ['\u0e37', 'sara uue'],
      ['\u0e47', 'mai tai khu'],
    ],
  },
  {
    title: 'Below (◌ุ ◌ู)',
    color: PALETTE.HEX_16A34A,
    tint: PALETTE.HEX_F0FDF4,
    entries: [
      ['\u0e38', 'sara u'],
      ['\u0e39', 'sara uu'],
    ],
  },
  {
    title: 'After/Standalone (◌ะ ◌า ◌ำ ฤ ฦ)',
    color: PALETTE.HEX_B45309,
    tint: PALETTE.HEX_FFFBEB,
    entries: [
      ['\u0e30', 'sara a'],
      ['\u0e32', 'sara aa'],
      ['\u0e33', 'sara am'],
      ['\u0e24', 'ru'],
      ['\u0e26', 'lu'],
    ],
  },
  {
    title: 'Tone marks (◌่ ◌้ ◌๊ ◌๋) + others',
    color: PALETTE.HEX_E11D48,
    tint: PALETTE.HEX_FFF1F2,
    entries: [
      ['\u0e48', 'mai ek'],
      ['\u0e49', 'mai tho'],
      ['\u0e4a', 'mai tri'],
      ['\u0e4b', 'mai chattawa'],
      ['\u0e4c', 'thanthakhat'],
      ['\u0e4d', 'nikhahit'],
      ['\u0e4e', 'yamakkan'],
      ['\u0e3a', 'phinthu'],
    ],
  },
];

export const OPTION_TEST_CONSONANTS = ['ฐ', 'ฏ', 'ฎ', 'ญ', 'ฝ', 'ฟ', 'ษ', 'ฬ'];

export const FONT_MATRIX_TEST_STRING = `ฐ ญ ใจ กุ้ง ${GREETING} ${LOANWORD}`;

export const SURFACE_COVERAGE_CHECKLIST = [
  'Question card / SelectableThaiText',
  'Course/vocabulary hero text',
  'Selection options / short consonants',
  'Syllable chips / segmented answer',
  'Matching cards / two-column grid',
  'Feedback compact row',
  'Dictionary/list row',
  'Tutor bubble / multiline',
  'Conversation prompt/tool chips',
  'Proficiency grid cells',
  'Cap/gallery compact cards',
];

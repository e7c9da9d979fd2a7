/** How names are read that the word bank hasn't: by its rules some would be cut in the wrong places. */
const READINGS: Record<string, string> = {
  ไทเป: 'tai-bpee',
  เซี่ยงไฮ้: 'sîang-hái',
  กวางโจว: 'gwaang-joo',
  เฉิงตู: 'chə̌əng-dtuu',
  เสฉวน: 'sěe-chǔan',
  เกาะสมุย: 'gɔ̀-sà-mǔi',
  ถนนข้าวสาร: 'tà-nǒn kâao-sǎan',
  อโศก: 'à-sòok',
  วัดโพธิ์: 'wát-poo',
  วัดอรุณ: 'wát-à-run',
  พระพรหมเอราวัณ: 'prá-prom-ee-raa-wan',
  สนามบินสุวรรณภูมิ: 'sà-nǎam-bin sù-wan-ná-puum',
  สนามบินดอนเมือง: 'sà-nǎam-bin dɔɔn-mʉang',
  สถานีรถไฟฟ้า: 'sà-tǎa-nii rót-fai-fáa',
  หม้อไฟ: 'mɔ̂ɔ-fai',
  แฮมเบอร์เกอร์: 'hɛm-bəə-gə̂ə',
  แมนยู: 'mɛɛn-yuu',
  ลิเวอร์พูล: 'lí-wəə-puun',
  อาร์เซนอล: 'aa-səə-nɔ̂n',
  วีแกน: 'wii-gɛɛn',
  อเล็กซ์: 'à-lék',
  อลิซ: 'à-lít',
  แอนนา: 'ɛɛn-naa',
  เบน: 'been',
  เดวิด: 'dee-wít',
  เอ็มมา: 'em-maa',
  แจ็ก: 'jɛ̀k',
  เจมส์: 'jeem',
  เจน: 'jeen',
  จอห์น: 'jɔɔn',
  เคต: 'kéet',
  ลิซ่า: 'lí-sâa',
  ลูซี่: 'luu-sîi',
  มาเรีย: 'maa-ria',
  แมรี่: 'mɛɛ-rîi',
  ไมเคิล: 'mai-kə̂n',
  พอล: 'pɔɔn',
  ปีเตอร์: 'bpii-dtə̂ə',
  แซม: 'sɛɛm',
  ซาร่าห์: 'saa-râa',
};

const ANY_NAME = new RegExp(`(${Object.keys(READINGS).join('|')})`);

/** The text in pieces: names with how they are read, and what stands between them. */
export const splitNames = (thai: string): { text: string; reading?: string }[] =>
  thai.split(ANY_NAME).map((text) => ({ text, reading: READINGS[text] }));

import { INCOMPLETE } from '../refusal';

// What learners read when a photo can't be used: English and Chinese.
export const TEXTS = {
  noPicture: ['This picture can’t be read', '无法读取这张图片'],
  notRecognised: [
    'Couldn’t tell what this is. Try again with the object in the middle.',
    '没认出这是什么。请把物体放在画面中间再试一次。',
  ],
  notFound: ['This photo is no longer there', '这张照片已不存在'],
  notReadable: INCOMPLETE,
  tooLarge: ['This image is too large to save', '图片太大，无法保存'],
  unknownLine: ['No word of this line is in the dictionary', '词典里没有这一行的词'],
} as const satisfies Record<string, readonly [en: string, zh: string]>;

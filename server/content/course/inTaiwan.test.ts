import { asInTaiwan } from './inTaiwan';

test.each([
  ['一条干净毛巾', '一條乾淨毛巾'],
  ['外婆有个旧箱子', '外婆有個舊箱子'],
  ['有没有只带风扇的？', '有沒有只帶風扇的？'],
  ['只；件（动物、衣服、家具）', '隻；件（動物、衣服、家具）'],
  ['酒店前台问你去哪儿', '飯店櫃檯問你去哪裡'],
  ['登录后可以在设置中更换', '登入後可以在設定中更換'],
  ['各位晚上好！干吗翻相册？', '各位晚安！幹嘛翻相簿？'],
])('%s is %s', (simplified, traditional) => {
  expect(asInTaiwan(simplified)).toBe(traditional);
});

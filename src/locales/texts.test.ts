/** What a missing or half-translated text looks like before a user sees it. */
import { createHantConverter } from './hant/converters';
import { HANT_TABLE_SPELLINGS, HANT_UI_OVERRIDES } from './hant/overrides';
import { HANT_RESOURCES } from './hant/tables';
import { TEXT_NAMESPACES, type TextNamespace, type TextTable } from './namespaces';
import { START_TABLES } from './startTables';

function textsByKey(table: TextTable, prefix = ''): Record<string, string> {
  return Object.fromEntries(
    Object.entries(table).flatMap(([key, value]) =>
      typeof value === 'string'
        ? [[prefix + key, value]]
        : Object.entries(textsByKey(value, `${prefix}${key}.`)),
    ),
  );
}

const english = (namespace: TextNamespace) => textsByKey(START_TABLES.en[namespace]);
const simplified = (namespace: TextNamespace) => textsByKey(START_TABLES.zh[namespace]);
const traditional = (namespace: TextNamespace) => textsByKey(HANT_RESOURCES[namespace]);

/** Placeholders and tags, each once: languages needn't repeat them equally often. */
function marks(text: string): string[] {
  return [...new Set(text.match(/\{[^}]*\}|<[^>]*>/g))].sort();
}

const convert = createHantConverter([...HANT_UI_OVERRIDES, ...HANT_TABLE_SPELLINGS]);

describe.each(TEXT_NAMESPACES)('%s', (namespace) => {
  test('every English text has its Chinese one, with the same placeholders and tags', () => {
    const chinese = simplified(namespace);
    const faults = Object.entries(english(namespace)).filter(
      ([key, text]) => !chinese[key]?.trim() || !text.trim() || `${marks(text)}` !== `${marks(chinese[key])}`,
    );
    expect(faults).toEqual([]);
  });

  test('the Traditional table is the converted Simplified one', () => {
    const converted = Object.entries(simplified(namespace)).map(([key, text]) => [key, convert(text)]);
    expect(Object.entries(traditional(namespace))).toEqual(converted);
  });
});

const WORD_CHOICES = `
  复习-複習 复制-複製 重复-重複 复杂-複雜 复合-複合 复元音-複母音 复辅音-複子音
  回复-回覆 恢复-恢復 修复-修復 复现-復現 词汇-詞彙 注册-註冊 注销-註銷 注释-註釋
  标注-標註 注意-注意 合并-合併 定制-定製 录制-錄製 联系-聯絡 关系-關係 本周-本週
  每周-每週 周岁-週歲 这周-這周 全周-全周 12周-12周 了解-瞭解 想了解-想了解
  分钟-分鐘 里程碑-里程碑 阿里云-阿里雲 卡里-卡裡 文本里-文字裡 松开-鬆開 松手-鬆手
  轻松-輕鬆 锻炼-鍛鍊 天后-天後 单元后-單元後 发布-發佈 最新发布-最新發布 日历-日曆
  历史-歷史 签证-簽證 柜台-櫃檯 平台-平台 游戏-遊戲 回游戏-回遊戲 干扰-干擾 题干-題幹
  尽快-盡快
`;

test('words with several Traditional forms take the one that we write', () => {
  const choices = WORD_CHOICES.trim()
    .split(/\s+/)
    .map((choice) => choice.split('-'));
  expect(choices.map(([word]) => [word, convert(word)])).toEqual(choices);
});

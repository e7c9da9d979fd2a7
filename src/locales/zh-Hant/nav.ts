// Made by scripts/makeHantTables.ts from the Simplified texts.
export default {
  course: "課程",
  explore: "探索",
  dictionary: "查單詞",
  wordLibrary: "詞單中心",
  navigation: "導航",
  dictionaryTabs: {
    search: "查詞",
    translate: "翻譯",
  },
  pageTitles: {
    dashboard: "學習",
    settings: "我的",
  },
};

// Made by scripts/makeHantTables.ts from the Simplified texts.
export default {
  srTitle: "{title}",
  headerTitle: "新功能上線",
  headerTitleSystem: "重要通知",
  close: "關閉",
  later: "稍後再說",
  gotIt: "知道了",
};

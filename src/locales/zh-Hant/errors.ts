// Made by scripts/makeHantTables.ts from the Simplified texts.
export default {
  boundary: {
    title: "出錯了",
    unknownError: "發生了未知錯誤",
    retry: "重試",
  },
};

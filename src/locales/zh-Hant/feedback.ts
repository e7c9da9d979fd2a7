// Made by scripts/makeHantTables.ts from the Simplified texts.
export default {
  title: "回饋與建議",
  settingsEntry: "回饋與建議",
  settingsEntryDesc: "問題回饋、功能建議、詞彙糾錯",
  types: {
    bug: "問題回饋",
    feature: "功能建議",
    word_report: "詞彙/題目問題",
    other: "其他",
  },
  form: {
    placeholder: "請描述你遇到的問題或建議...",
    placeholderBug: "請描述你遇到的問題，包括復現步驟...",
    placeholderFeature: "請描述你希望新增的功能...",
    placeholderWordReport: "請描述詞彙或題目的具體問題...",
    screenshot: "新增截圖",
    screenshotHint: "最多 3 張",
    submit: "提交回饋",
    submitting: "提交中...",
    success: "感謝回饋！我們會盡快處理。",
    error: "提交失敗，請稍後重試。",
    uploadError: "圖片上傳失敗",
    cancel: "取消",
  },
};

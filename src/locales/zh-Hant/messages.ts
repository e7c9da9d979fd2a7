// Made by scripts/makeHantTables.ts from the Simplified texts.
export default {
  title: "訊息",
  entryLabel: "訊息",
  entryDescription: "查看通知和新功能訊息",
  empty: "暫無訊息",
  emptyHint: "有新訊息時會顯示在這裡",
  markAllRead: "全部已讀",
  loadMore: "載入更多",
  loading: "載入中…",
  errorLoad: "載入失敗，請重試",
  markReadFailed: "已讀狀態同步失敗，請稍後重試",
  retry: "重試",
  unread: "未讀",
  detailCta: "查看詳情",
  back: "返回",
};

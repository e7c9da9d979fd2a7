// Made by scripts/makeHantTables.ts from the Simplified texts.
export default {
  emailBanner: {
    title: "信箱尚未驗證",
    description: "請檢查 {email} 的收件箱並點擊驗證連結",
    resend: "重新傳送驗證郵件",
  },
};

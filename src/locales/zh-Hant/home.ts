// Made by scripts/makeHantTables.ts from the Simplified texts.
export default {
  header: {
    home: "首頁",
    features: "功能",
    grammar: "語法",
    blog: "部落格",
    download: "下載App",
    login: "登入",
    startLearning: "開始學習",
    enterLearning: "進入學習",
    menu: "菜單",
    navigation: "導航",
    hello: "你好，{name}",
    tagline: "泰語學習平台",
    language: "語言",
    theme: "主題",
    learnThai: "學泰語",
  },
  hero: {
    subtitle: "從聲調、字母到日常對話，一步步學會泰語。",
    learnMore: "瞭解更多",
    loading: "載入中...",
    directDownloadHint: "也可以直接下載安裝包",
    downloadCta: "下載App",
    appComingSoon: "App即將上線",
    cnAppBeta: "中國大陸版 App 正在內測",
    stats: {
      features: "學習功能",
      featuresCount: "9項",
      units: "課程單元",
      scenarios: "對話場景",
      games: "趣味遊戲",
    },
    tags: {
      consonants: "44個子音",
      vowels: "32個母音",
      finals: "8種韻尾",
      tones: "5個聲調",
    },
  },
  features: {
    title: "學習功能",
    subtitle: "把<strong>課程</strong>、<strong>練習</strong>和<strong>複習</strong>放在一起，陪您一步步學會泰語。",
    learnMore: "瞭解更多",
    stageSequence: "感知 → 知識 → 識別 → 產出 → 應用",
    learnMoreCta: "查看全部功能",
    items: {
      courseSystem: {
        title: "系統課程",
      },
      aiTeacher: {
        title: "AI 老師",
      },
      aiReading: {
        title: "AI 閱讀",
        description: "用您學過的詞彙生成泰語短文，邊讀邊查詞。",
      },
      aiDictionary: {
        title: "AI 詞典",
      },
      pronunciation: {
        title: "發音訓練",
        description: "分項練習聲母、母音、韻尾和聲調，跟讀後由 AI 評測發音。",
      },
      grammar: {
        title: "語法學習",
        description: "系統講解泰語語法，並配有例句。",
      },
      games: {
        title: "趣味遊戲",
        description: "用 7 款小遊戲鞏固學過的單詞和字母。",
      },
      spacedRepetition: {
        title: "間隔重複",
        description: "按您的記憶情況安排複習，到期的詞會重複出現。",
      },
      statistics: {
        title: "學習統計",
        description: "用學習日曆和正確率查看您的學習進度。",
      },
    },
  },
  courseSystem: {
    title: "課程體系",
    subtitle: "<strong>8 個等級</strong>、<strong>{totalUnits} 個單元</strong>，從泰語破冰到進階提升<strong>循序漸進</strong>。",
    comingSoon: "即將上線",
    units: "{count} 個單元",
    cta: "開始學習",
    detailLink: "查看課程詳情",
    levels: {
      l0: {
        name: "泰語破冰",
        description: "聽音、看位、感調",
      },
      l1: {
        name: "遊客生存",
        description: "問候、數字、購物、餐廳",
      },
      l2: {
        name: "泰文讀寫",
        description: "44個子音、母音和聲調規則",
      },
      l3: {
        name: "基礎對話",
        description: "作息、居家、飲食、健康、愛好",
      },
      l4: {
        name: "日常生活",
        description: "購物、餐飲、交通、住宿、醫療",
      },
      l5: {
        name: "旅遊場景",
        description: "簽證、機場、酒店、景點",
      },
      l6: {
        name: "社交情感",
        description: "情感表達和社交",
      },
      l7: {
        name: "進階提升",
        description: "職場、閱讀、寫作、文化",
      },
    },
    stats: {
      onlineUnits: "已上線單元",
      vocabulary: "詞彙",
      levels: "等級",
    },
  },
  learningDemo: {
    title: "聽一聽泰語的聲調",
    subtitle: "同一個音節換了聲調，意思就不同。",
    greeting: "你好",
    play: "播放",
    cta: "開始練習",
    tones: {
      low: "低聲調",
      mid: "中聲調",
      high: "高聲調",
      falling: "降調",
      rising: "升調",
    },
  },
  faq: {
    title: "常見問題",
    subtitle: "關於 Velmarion 和學習泰語",
    items: {
      whatIs: {
        question: "Velmarion 是什麼？",
        answer: "Velmarion 是一個泰語學習平台，有課程、詞典、背單詞、AI 老師和單詞遊戲。您可以從零基礎開始學。",
      },
      tones: {
        question: "泰語的聲調難學嗎？",
        answer: "泰語有 5 個聲調，剛開始需要多聽多練。課程從聽音開始，您還可以用專項訓練鞏固。",
      },
      learningTime: {
        question: "學會泰語要多久？",
        answer: "這取決於您的目標和投入的時間。建議每天學 15 分鐘左右，並及時複習到期的詞。",
      },
      dataSync: {
        question: "學習資料會同步嗎？",
        answer: "會。在不同裝置上登入同一個帳號，學習進度會自動同步。國際版和中國大陸版的帳號和學習資料不互通。",
      },
      languageSupport: {
        question: "支援哪些介面語言？",
        answer: "介面支援簡體中文和英語，國際版還支援繁體中文。",
      },
    },
  },
  appDownload: {
    badge: "手機App",
    title: "下載 Velmarion App",
    description: "隨時隨地學泰語，學習進度隨帳號同步。",
    version: "v{version}",
    ios: "iOS",
    android: "Android",
    cta: "前往下載頁",
  },
  cta: {
    title: "開始您的泰語之旅",
    downloadApp: "下載App",
    appComingSoon: "App即將上線",
    cnAppBeta: "中國大陸版 App 正在內測",
  },
  footer: {
    tagline: "泰語學習平台",
    description: "課程、詞典、AI 老師和單詞遊戲，陪您一步步學會泰語。",
    copyright: "© {year} Velmarion 保留所有權利",
    badges: {
      aiReading: "AI 閱讀",
      spacedRepetition: "間隔重複",
      dataSecurity: "資料安全",
    },
    sections: {
      learningResources: "學習資源",
      about: "關於",
    },
    links: {
      grammarCenter: "語法中心",
      toneRules: "聲調規則",
      learningBlog: "學習部落格",
      vocabDictionary: "單詞詞典",
      helpCenter: "幫助中心",
      contactSupport: "聯絡客服",
      privacyPolicy: "隱私政策",
      termsOfService: "服務條款",
      appDownload: "下載App",
      learnThai: "學泰語",
    },
    cnCompliance: {
      contact: "客服信箱：{email}",
      terms: "中國區使用者協議",
      privacy: "中國區隱私政策",
      sdkList: "第三方 SDK 清單",
      algorithm: "演算法備案",
      minorProtection: "未成年人保護",
      report: "投訴舉報",
      appeal: "申訴",
      policeAlt: "公安備案標識",
    },
  },
  appBeta: {
    badge: "內測中",
    title: "Velmarion App 內測",
    description: "加入內測，搶先體驗新功能。",
    ios: "iOS",
    android: "Android",
    cta: "加入內測",
  },
};

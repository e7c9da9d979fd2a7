// Made by scripts/makeHantTables.ts from the Simplified texts.
export default {
  pageTitle: "探索",
  pageSubtitle: "專項訓練、AI 工具和趣味遊戲，換種方式學泰語",
  metadata: {
    title: "探索",
    description: "泰語專項訓練、AI 工具和趣味遊戲都在這裡",
  },
  quickLinks: {
    dashboard: "今日學習",
    leaderboard: "排行榜",
  },
  groups: {
    training: {
      title: "專項訓練",
      items: {
        vocabReview: {
          name: "背單詞",
          description: "學新詞，複習到期的詞",
        },
        initials: {
          name: "聲母訓練",
          description: "練習 44 個子音字母及其分類",
        },
        vowels: {
          name: "母音訓練",
          description: "練習 32 種母音形式的發音",
        },
        finals: {
          name: "韻尾訓練",
          description: "練習 8 種韻尾的發音",
        },
        letterTraining: {
          name: "子音母音訓練",
          description: "分組記憶子音和母音",
        },
        syllable: {
          name: "音節訓練",
          description: "練習泰語單詞的音節切分",
        },
        typing: {
          name: "打字訓練",
          description: "看中文打泰文句子",
        },
      },
    },
    aiTools: {
      title: "AI 工具",
      items: {
        tutor: {
          name: "Tiko · AI 老師",
          description: "和 Tiko 一起對話學泰語",
          cta: "開始對話",
        },
        reading: {
          name: "AI 閱讀",
          description: "生成閱讀材料",
          cta: "生成一篇",
        },
      },
    },
    games: {
      title: "趣味遊戲",
      items: {
        syllableMatch: {
          name: "音節消消樂",
          description: "音節配對挑戰",
        },
        memoryMatch: {
          name: "記憶翻牌",
          description: "詞彙記憶遊戲",
        },
        wordPairMatch: {
          name: "單詞配對",
          description: "泰中互配挑戰",
        },
        wordTripleMatch: {
          name: "單詞三消",
          description: "經典三消玩法",
        },
        thaiWordle: {
          name: "泰文猜詞",
          description: "看釋義拼泰文",
        },
        thaiCrossword: {
          name: "泰文填字",
          description: "橫豎交叉填單詞",
        },
        consonant2048: {
          name: "子音2048",
          description: "泰語版2048",
        },
      },
    },
    more: {
      title: "更多功能",
      items: {
        wordLists: {
          name: "詞單中心",
          description: "管理詞彙列表",
        },
        statistics: {
          name: "統計資料",
          description: "學習進度分析",
        },
        leaderboard: {
          name: "排行榜",
          description: "全球學習排名",
        },
        grammar: {
          name: "語法學習",
          description: "系統語法講解",
        },
      },
    },
  },
};

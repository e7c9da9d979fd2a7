// No screen reads these yet, so they stay out of the start bundle. To use one, move it to ../errors.ts and word it in English.
export default {
  "404": {
    title: "页面未找到",
    backHome: "返回首页",
  },
  generic: {
    title: "出错了",
    description: "请稍后再试",
  },
  boundary: {
    description: "页面遇到了问题，请尝试刷新或返回重试",
    back: "返回",
    tutorTitle: "AI 老师遇到问题",
    tutorDescription: "对话过程中出现了错误，请返回重试或联系客服",
  },
};

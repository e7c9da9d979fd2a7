import { NO_RECORDING } from '../refusal';

/** What learners read when Tiko can't do what they ask. */
export const TEXTS = {
  nothingSaid: ['Write something first', '请先写点什么'],
  tooLong: ['This message is too long', '这条消息太长了'],
  noRecording: NO_RECORDING,
  full: ['This conversation is full. Start a new chat to keep learning.', '这个对话已满，请开始新的对话。'],
  noConversation: ['This conversation is no longer there', '这个对话已不存在'],
  noFile: ['This file is no longer there', '这个文件已不存在'],
  fileTooLarge: ['Files can be up to 10 MB', '文件不能超过 10MB'],
  fileType: ['Only pictures, PDF and text files are supported', '仅支持图片、PDF 和文本文件'],
  fileContent: ['This file can’t be read', '这个文件无法读取'],
  topicIncomplete: ['Give your topic a name and an opening prompt', '请填写主题的名称和开场提示'],
  topicTooLong: ['This topic is too long', '这个主题太长了'],
  tooManyTopics: ['You have 200 topics. Delete one first.', '主题已达 200 个，请先删除一个。'],
  noTopic: ['This topic is no longer there', '这个主题已不存在'],
} as const;

export { default as en } from '../en/conversation';
export { default as zh } from '../zh/conversation';

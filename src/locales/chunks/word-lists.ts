export { default as en } from '../en/word-lists';
export { default as zh } from '../zh/word-lists';

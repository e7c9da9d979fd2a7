export { default as en } from '../en/messages';
export { default as zh } from '../zh/messages';

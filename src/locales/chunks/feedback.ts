export { default as en } from '../en/feedback';
export { default as zh } from '../zh/feedback';

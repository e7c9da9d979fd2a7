export { default as en } from '../en/listen';
export { default as zh } from '../zh/listen';

export { default as en } from '../en/settings';
export { default as zh } from '../zh/settings';

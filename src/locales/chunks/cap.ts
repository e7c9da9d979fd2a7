export { default as en } from '../en/cap';
export { default as zh } from '../zh/cap';

export { default as en } from '../en/dictionary';
export { default as zh } from '../zh/dictionary';

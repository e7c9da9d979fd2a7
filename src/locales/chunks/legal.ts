export { default as en } from '../en/legal';
export { default as zh } from '../zh/legal';

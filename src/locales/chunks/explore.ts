export { default as en } from '../en/explore';
export { default as zh } from '../zh/explore';

export { default as en } from '../en/basics';
export { default as zh } from '../zh/basics';

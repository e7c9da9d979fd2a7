export { default as en } from '../en/study';
export { default as zh } from '../zh/study';

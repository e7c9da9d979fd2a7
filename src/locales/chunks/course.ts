export { default as en } from '../en/course';
export { default as zh } from '../zh/course';

export { default as en } from '../en/auth';
export { default as zh } from '../zh/auth';

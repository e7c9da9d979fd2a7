export { default as en } from '../en/dashboard';
export { default as zh } from '../zh/dashboard';

export { default as en } from '../en/home';
export { default as zh } from '../zh/home';

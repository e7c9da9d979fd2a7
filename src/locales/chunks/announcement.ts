export { default as en } from '../en/announcement';
export { default as zh } from '../zh/announcement';

export { default as en } from '../en/training';
export { default as zh } from '../zh/training';

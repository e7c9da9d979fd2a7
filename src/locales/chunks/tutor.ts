export { default as en } from '../en/tutor';
export { default as zh } from '../zh/tutor';

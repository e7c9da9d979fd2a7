export { default as en } from '../en/games';
export { default as zh } from '../zh/games';

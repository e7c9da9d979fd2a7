export { default as en } from '../en/leaderboard';
export { default as zh } from '../zh/leaderboard';

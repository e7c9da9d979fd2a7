export { default as en } from '../en/referral';
export { default as zh } from '../zh/referral';

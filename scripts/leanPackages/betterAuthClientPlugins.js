export { emailOTPClient } from '../../node_modules/better-auth/dist/plugins/email-otp/client.mjs';
export { createSignInPopup } from '../../node_modules/better-auth/dist/plugins/oauth-popup/client.mjs';
export { phoneNumberClient } from '../../node_modules/better-auth/dist/plugins/phone-number/client.mjs';

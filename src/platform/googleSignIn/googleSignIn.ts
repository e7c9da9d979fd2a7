/** Google's account picker. This build carries no such kit and says so, which leads callers to Google's web page. */
import { GOOGLE_ERROR_CODES, type GoogleSignInKit } from './types';

export { GOOGLE_ERROR_CODES } from './types';

export const googleSignIn: GoogleSignInKit = {
  configure() {},
  hasPlayServices: () => Promise.reject(kitMissing()),
  signIn: () => Promise.reject(kitMissing()),
  signOut: async () => {},
};

function kitMissing(): Error {
  return Object.assign(new Error('Google Play services are not available'), {
    code: GOOGLE_ERROR_CODES.playServicesNotAvailable,
  });
}

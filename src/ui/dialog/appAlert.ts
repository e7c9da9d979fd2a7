import { showAlert } from '@/platform/alert/alert';

export type { AlertButton, AlertOptions } from '@/platform/alert/types';

/** The platform's alert dialog; on the web the app's own (see AppDialogHost). */
export const appAlert = showAlert;

import { copyText } from '@/platform/clipboard/clipboard';
import { useToast } from '@/stores/toastStore';

/** Copies a text and says how it went. Never rejects: the answer tells whether it worked. */
export function useCopyWithToast() {
  const toast = useToast();
  return async (text: string, said: { success: string; failure: string }): Promise<boolean> => {
    const copied = await copyText(text).then(
      () => true,
      () => false,
    );
    toast.show(copied ? said.success : said.failure, copied ? 'success' : 'error');
    return copied;
  };
}

import type { SharedText } from './types';

/** Shares it where the browser can, else saves it as a file. */
export async function shareText({ text, fileName, title }: SharedText): Promise<void> {
  if (navigator.share) {
    try {
      await navigator.share({ text, title });
      return;
    } catch (error) {
      if ((error as Error).name === 'AbortError') return; // The user thought better of it.
    }
  }
  save(text, fileName);
}

function save(text: string, fileName: string): void {
  const address = URL.createObjectURL(new Blob([text], { type: 'text/plain' }));
  const link = document.createElement('a');
  link.href = address;
  link.download = fileName;
  link.click();
  // The browser reads it only after this has returned.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}

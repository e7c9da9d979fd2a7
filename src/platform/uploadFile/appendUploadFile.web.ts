import type { UploadFile } from './types';

export async function appendUploadFile(form: FormData, { uri, name, type }: UploadFile): Promise<void> {
  const bytes = await (await fetch(uri)).blob();
  form.append('file', new File([bytes], name, { type }));
}

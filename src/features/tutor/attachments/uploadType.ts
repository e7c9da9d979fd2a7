const TEXT = 'text/plain';

const ACCEPTED = new Map([
  ['application/pdf', 'document.pdf'],
  [TEXT, 'document.txt'],
  ['image/jpeg', 'image.jpg'],
  ['image/png', 'image.png'],
  ['image/webp', 'image.webp'],
  ['image/gif', 'image.gif'],
]);

/** They are text all the same. */
const TEXT_APPLICATIONS = [
  'application/json',
  'application/xml',
  'application/yaml',
  'application/x-yaml',
  'application/javascript',
  'application/typescript',
];

const TEXT_EXTENSIONS =
  'txt md markdown csv tsv json html htm xml yaml yml log js jsx ts tsx py java c h cpp go rb rs sh sql css'.split(
    ' ',
  );

const TYPES_BY_EXTENSION = new Map([
  ['pdf', 'application/pdf'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['png', 'image/png'],
  ['webp', 'image/webp'],
  ['gif', 'image/gif'],
  ...TEXT_EXTENSIONS.map((extension): [string, string] => [extension, TEXT]),
]);

function extensionOf(name: string | undefined): string | null {
  const dot = name?.lastIndexOf('.') ?? -1;
  return dot < 0 ? null : name!.slice(dot + 1).toLowerCase();
}

/** The type under which the server takes a file; null when it doesn't. */
export function resolveMediaType(mimeType: string | undefined, name: string | undefined): string | null {
  const type = mimeType?.toLowerCase() ?? '';
  if (ACCEPTED.has(type)) return type;
  if (type.startsWith('text/') || TEXT_APPLICATIONS.includes(type)) return TEXT;
  return TYPES_BY_EXTENSION.get(extensionOf(name) ?? '') ?? null;
}

export const defaultUploadName = (mediaType: string): string => ACCEPTED.get(mediaType) ?? 'file';

/** What the tutor reads beside pictures. */
export function documentKind(mimeType: string | undefined, name: string | undefined): 'pdf' | 'text' | null {
  const type = mimeType?.toLowerCase() ?? '';
  const extension = extensionOf(name) ?? '';
  if (type === 'application/pdf' || extension === 'pdf') return 'pdf';
  return type.startsWith('text/') || TEXT_EXTENSIONS.includes(extension) ? 'text' : null;
}

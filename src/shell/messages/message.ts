import type { AppLocale } from '@/locales/localeStore';

export interface BilingualText {
  zh: string;
  en: string;
}

export const USER_MESSAGE_TYPES = ['promo', 'announcement', 'reminder', 'system'] as const;
export type UserMessageType = (typeof USER_MESSAGE_TYPES)[number];

/** A message as the inbox lists it. Dates are ISO 8601 texts. */
export interface MessageListItem {
  id: string;
  type: UserMessageType;
  title: BilingualText;
  summary?: BilingualText;
  read: boolean;
  createdAt: string;
  expiresAt: string | null;
  /** A page for the web view, a route of the app or a full address. */
  detailUrl?: string;
  imageUrl?: string;
}

export interface MessagePage {
  items?: MessageListItem[];
  nextCursor?: string | null;
}

export function pickLocale({ zh, en }: BilingualText, language: AppLocale): string {
  return (language === 'zh' ? zh || en : en || zh) || '';
}

/** Whatever was stored, as two texts; one that is missing takes the other language's. */
export function normalizeBilingual(value: unknown): BilingualText {
  const { zh, en } = (typeof value === 'object' && value !== null ? value : {}) as Record<string, unknown>;
  const [zhText, enText] = [zh, en].map((text) => (typeof text === 'string' ? text : ''));
  return { zh: zhText || enText, en: enText || zhText };
}

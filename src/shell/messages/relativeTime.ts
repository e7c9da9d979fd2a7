import type { AppLocale } from '@/locales/localeStore';

const MINUTE_MS = 60_000;
const UNITS = {
  minute: '分钟',
  hour: '小时',
  day: '天',
};

function ago(count: number, unit: keyof typeof UNITS, language: AppLocale): string {
  if (language === 'zh') return `${count} ${UNITS[unit]}前`;
  return `${count} ${unit}${count > 1 ? 's' : ''} ago`;
}

/** "2 hours ago"; after a week the date. */
export function formatRelativeTime(
  date: Date | string,
  language: AppLocale = 'zh',
  now: Date | number = Date.now(),
): string {
  const sent = new Date(date);
  const minutes = Math.floor((Number(now) - sent.getTime()) / MINUTE_MS);
  // Also for a date that can't be read, and one that the server's clock puts ahead of ours.
  if (!(minutes >= 1)) return language === 'zh' ? '刚刚' : 'just now';
  if (minutes < 60) return ago(minutes, 'minute', language);
  const hours = Math.floor(minutes / 60);
  if (hours < 24) return ago(hours, 'hour', language);
  const days = Math.floor(hours / 24);
  if (days < 7) return ago(days, 'day', language);
  return [sent.getFullYear(), sent.getMonth() + 1, sent.getDate()]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
}

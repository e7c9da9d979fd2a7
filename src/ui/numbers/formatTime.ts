/** 65 seconds are "1:05". There are no hours: an hour is "60:00". */
export function formatTime(seconds: number): string {
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

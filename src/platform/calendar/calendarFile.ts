import { generateGlobalId } from '@/utils/identifiers';
import type { CalendarEvent } from './types';

/** In bytes. What is longer goes on in the next line, behind a space. */
const LINE_LENGTH = 75;

const encoder = new TextEncoder();

/** No character is cut in two. */
function foldLine(line: string): string {
  let folded = '';
  let length = 0;
  for (const character of line) {
    const size = encoder.encode(character).length;
    if (length + size > LINE_LENGTH) {
      folded += '\r\n ';
      length = 1;
    }
    folded += character;
    length += size;
  }
  return folded;
}

const escapeText = (text: string): string => text.replace(/[\\,;]/g, '\\$&').replace(/\r\n?|\n/g, '\\n');

/** `2024-05-03T07:00:00.000Z` as `20240503T070000Z`. */
const formatDate = (date: string): string => date.replace(/[-:]|\.\d+/g, '');

/** One event as every calendar program reads it (RFC 5545). Its dates are in UTC, so it needs no time zone. */
export function buildCalendarFile({ title, startDate, endDate, location }: CalendarEvent, now: Date): string {
  if (!startDate) throw new Error('A calendar file needs the start of its event');
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Tarvion//Sessions//EN',
    'BEGIN:VEVENT',
    `UID:${generateGlobalId()}`,
    `DTSTAMP:${formatDate(now.toISOString())}`,
    `DTSTART:${formatDate(startDate)}`,
    endDate && `DTEND:${formatDate(endDate)}`,
    `SUMMARY:${escapeText(title)}`,
    location && `LOCATION:${escapeText(location)}`,
    'END:VEVENT',
    'END:VCALENDAR',
  ];
  return lines.flatMap((line) => (line ? `${foldLine(line)}\r\n` : [])).join('');
}

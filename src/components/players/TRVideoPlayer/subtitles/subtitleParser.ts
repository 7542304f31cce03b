import { readFile } from '@/modules/media/files';
import { getFileExtensionFromUri } from '@/modules/media/fileTypes';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { fetchWithTimeout } from '@/platform/http';
import { decodeText } from '@/utils/decodeText';
import { Milliseconds } from '@/utils/durations';
import { decodeReferences } from '@/utils/references';

export interface Cue {
  /** In milliseconds, as is the end. */
  start: number;
  end: number;
  part: string;
}

/** Reads "01:02:03,450". */
export function timeToMilliseconds(text: string): number {
  const [hours = 0, minutes = 0, seconds = 0, milliseconds = 0] = text
    .split(/[:,]/)
    .map((part) => Number.parseInt(part, 10));
  return hours * Milliseconds.hour + minutes * Milliseconds.minute + seconds * Milliseconds.second + milliseconds;
}

/** "1:02:03.5" as "1:02:03,500". */
const completeTime = (time: string): string => {
  const [seconds = '', fraction = ''] = time.split(/[.,]/);
  return `${seconds},${fraction.padEnd(3, '0')}`;
};

/** Number and times of a cue, by the sign before the milliseconds. */
const timingWith = (sign: string): RegExp => {
  const time = String.raw`(\d{1,2}:\d{2}:\d{2}${sign}\d{1,3})`;
  return new RegExp(String.raw`\d+\n${time} --> ${time}`);
};
const SUB_RIP_TIMINGS = [timingWith(','), timingWith(String.raw`\.`)];

/** Many programs write the styles of web pages into such files. */
const SUB_RIP_STYLE = /<\/?(?:[bius]|font)\b[^>]*>/gi;

function parseSubRip(file: string): Cue[] {
  const text = file.replaceAll('\r', '');
  const timing = SUB_RIP_TIMINGS.find((pattern) => pattern.test(text));
  if (!timing) return [];

  // Two times, and what follows them up to the next number.
  const [, ...parts] = text.split(timing);
  const cues: Cue[] = [];
  for (let index = 0; index < parts.length; index += 3) {
    const [start = '', end = '', part = ''] = parts.slice(index, index + 3);
    cues.push({
      start: timeToMilliseconds(completeTime(start)),
      end: timeToMilliseconds(completeTime(end)),
      part: part.replaceAll(SUB_RIP_STYLE, '').trim(),
    });
  }
  return cues;
}

const WEB_VTT_TIMING = /((?:\d+:)?\d{2}:\d{2}\.\d{3})\s*-->\s*((?:\d+:)?\d{2}:\d{2}\.\d{3})/;

const readWebVttTime = (time: string): number =>
  timeToMilliseconds(completeTime(time.split(':').length < 3 ? `0:${time}` : time));

const parseWebVtt = (file: string): Cue[] =>
  file
    .replaceAll(/\r\n?/g, '\n')
    .split(/\n{2,}/)
    .flatMap((block) => {
      const [, start, end] = WEB_VTT_TIMING.exec(block) ?? [];
      if (!start || !end) return [];
      const lines = block.split('\n');
      const text = lines.slice(lines.findIndex((line) => line.includes('-->')) + 1).join(' ');
      const part = decodeReferences(text.replaceAll(/<[^>]*>/g, '')).trim();
      return { start: readWebVttTime(start), end: readWebVttTime(end), part };
    });

const PARSERS: Record<string, typeof parseSubRip> = { srt: parseSubRip, txt: parseSubRip, vtt: parseWebVtt };

/** A copy on the device has lost its ending. */
async function readCopy(address: string): Promise<Cue[]> {
  const text = address.startsWith(FILE_SYSTEM_PATH) && (await readFile(address));
  if (!text) return [];
  const cues = text.startsWith('WEBVTT') ? [] : parseSubRip(text);
  return cues.length > 0 ? cues : parseWebVtt(text);
}

/** The texts of a film, from its copy on the device if there is one. */
export async function subtitleParser(address: string): Promise<Cue[]> {
  const stored = await readCopy(address);
  if (stored.length > 0) return stored;

  const answer = await fetchWithTimeout(address, { withoutOwnHeaders: true });
  if (!answer.ok) throw new Error(`Status ${answer.status}`);
  const parse = PARSERS[getFileExtensionFromUri(address) ?? ''];
  return parse ? parse(decodeText(await answer.arrayBuffer())) : [];
}

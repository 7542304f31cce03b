import { firstText, type ParsedLink } from '@/services/linking/parseLink';

// What an address says about the page to open, as the arguments of the function that opens it. Only the patterns of the
// table ignore the case of letters; what is compared here does not.

const SIGNATURE_PATH = '/TrainingBoard/signAttendanceEmail';

const segments = ({ pathname }: ParsedLink): string[] => pathname.split('/').filter(Boolean);

const readId = (text = ''): number | undefined => (/^\d+$/.test(text) ? Number(text) : undefined);

export const nothing = (): [] => [];

/** The pattern has seen to it that a number stands there. */
export const idAt =
  (position: number) =>
  (link: ParsedLink): [number] => [Number(segments(link)[position])];

export const idsAt =
  (first: number, second: number) =>
  (link: ParsedLink): [number, number] => [...idAt(first)(link), ...idAt(second)(link)];

/** The query as it is written, empty when it does not follow the marker. */
export const filtersAfter =
  (marker: string) =>
  ({ href }: ParsedLink): [string] => {
    const start = href.indexOf(marker);
    return [start < 0 ? '' : href.slice(start + marker.length)];
  };

/** The word "training" can stand before the number or after it. */
export function certificateId(link: ParsedLink): [number] | undefined {
  const [, , second, third] = segments(link);
  const id = readId(second === 'training' ? third : second);
  return id === undefined ? undefined : [id];
}

/** Of a link that was sent to a participant. Its page tells what becomes of one that lacks something. */
export const signature = ({ pathname, query }: ParsedLink): [number?, string?, string?] | undefined =>
  pathname.includes(SIGNATURE_PATH)
    ? [readId(firstText(query.sessionId)), firstText(query.token), firstText(query.data)]
    : undefined;

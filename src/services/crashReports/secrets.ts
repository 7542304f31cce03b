/** How much of a value is copied. Cycles end with the depth. */
export interface Limits {
  depth: number;
  /** Of each list or record. */
  entries: number;
  /** In all. */
  values: number;
  /** Characters of each text. */
  length: number;
}

const SECRET_NAME = /password|token|code|salt/i;

/** `password=…`, `"accessToken":"…"`, `code: …`. A number of up to three digits only tells what went wrong. */
const NAMED_SECRET =
  /((?:(?:password|token|salt)[\w-]*\\*["']?\s*[:=]\s*|code[\w-]*\\*["']?\s*[:=]\s*(?!\d{1,3}\b))(?:Bearer\s+)?)("(?:[^"\\]|\\.)*"?|[[{\\][\s\S]*|[^\s,;&})\]]+)/gi;

/** Calls that take a token or a code as the last part of their path. */
const SECRET_PATH = /(\/(?:getQrCodeUserInfos|isTwoAuthValid)\/)[^\s"\\]+/gi;

/** What people make. */
const FILE_ENDINGS =
  '3gp|aac|amr|avif?|bmp|csv|docx?|flac|gif|hei[cf]|jpe?g|m4[av]|mkv|mov|mp[34]|mpe?g|od[pst]|og[ag]|pdf|png|pptx?|rtf|' +
  'svg|tiff?|txt|wav|web[mp]|wm[av]|xlsx?|zip';

/** A file by its address or its name, which can have several words. If there is none, the next word. */
const FILE_OR_WORD = new RegExp(
  `(?:[^\\s"“”'<>\`?#]*[/:])?[^\\n"“”'<>\`?#/:]{0,255}\\.(${FILE_ENDINGS})\\b|[^\\s"“”'<>\`]+`,
  'gi',
);

export const isSecretName = (name: string): boolean => SECRET_NAME.test(name);

function withoutQuery(word: string): string {
  const start = word.search(/[?#]./);
  const isAddress = start === 0 ? word[0] === '?' : word.slice(0, Math.max(start, 0)).includes('/');
  return isAddress ? word.slice(0, start) : word;
}

/** The app's own words, which name a token and then tell what was wrong with it. */
const OWN_WORDS = 'Could not refresh ';

const removeNamed = (found: string, name: string, _secret: string, start: number, text: string): string =>
  text.endsWith(OWN_WORDS, start) ? found : `${name}[removed]`;

/** Whoever has the address of a file may open it, and names tell of people. */
const cleanWord = (word: string, fileEnding?: string): string =>
  fileEnding ? `[removed].${fileEnding}` : withoutQuery(word);

const cleanText = (text: string): string =>
  text.replace(FILE_OR_WORD, cleanWord).replace(SECRET_PATH, '$1[removed]').replace(NAMED_SECRET, removeNamed);

/**
 * A copy without fields that are named like a secret. Texts lose what they quote of one and the files that they name,
 * addresses their query.
 */
export function withoutSecrets(value: unknown, { depth, entries, values, length }: Limits): unknown {
  let left = values;

  function copyObject(original: object, levels: number): unknown {
    if (original instanceof Error || original instanceof Date) return cleanText(String(original));
    if (levels === 0 || left <= 0) return '…';
    if (Array.isArray(original)) return original.slice(0, entries).map((element) => copy(element, levels - 1));

    const copies: Record<string, unknown> = {};
    for (const key of Object.keys(original).slice(0, entries)) {
      if (left <= 0) break;
      if (!isSecretName(key)) copies[cleanText(key)] = copy(Reflect.get(original, key), levels - 1);
    }
    return copies;
  }

  function copy(original: unknown, levels: number): unknown {
    left -= 1;
    if (typeof original === 'string') return cleanText(original.slice(0, length));
    if (typeof original === 'bigint') return String(original);
    if (typeof original === 'function' || typeof original === 'symbol') return undefined;
    if (typeof original !== 'object' || original === null) return original;
    try {
      return copyObject(original, levels);
    } catch {
      // A property that throws when it is read must not keep the report back.
      return '[unreadable]';
    }
  }

  return copy(value, depth);
}

/** Generous: a report as such is small, and only a cycle has to end. */
const REPORT_LIMITS: Limits = { depth: 12, entries: 1000, values: 50_000, length: 4000 };

/** The client's own: where the source maps are, and its notes, which never leave. */
const UNTOUCHED = ['debug_meta', 'sdkProcessingMetadata'];

/** Cleans all that a report or a breadcrumb holds, in place. */
export function removeSecrets<Leaving extends object>(leaving: Leaving): Leaving {
  for (const [name, value] of Object.entries(leaving)) {
    if (!UNTOUCHED.includes(name)) Reflect.set(leaving, name, withoutSecrets(value, REPORT_LIMITS));
  }
  return leaving;
}

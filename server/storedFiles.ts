import type { FastifyRequest } from 'fastify';
import { frontUrlOf } from './frontUrl';
import type { Platform, PlatformState, StoredFile } from './platform';
import { type Caller, createToken } from './sessions';

type NewFile = Pick<StoredFile, 'name' | 'content'>;

const FIRST_ID = 900;

export function keepFile({ files }: PlatformState, { company, user }: Caller, { name, content }: NewFile): StoredFile {
  const file = { company, user, key: createToken(), name, content };
  files.push(file);
  return file;
}

export function keepLastingFile(state: PlatformState, caller: Caller, content: NewFile): StoredFile & { id: number } {
  const id = FIRST_ID + state.files.length;
  return Object.assign(keepFile(state, caller, content), { id });
}

/** Only whoever has sent a file may do something with it. */
export const findOwnFile = (
  { state }: Platform,
  { company, user }: Caller,
  isMeant: (file: StoredFile) => boolean,
): StoredFile | undefined =>
  state.files.find((file) => file.company === company && file.user === user && isMeant(file));

export const pathOf = ({ key, name }: StoredFile): string => `/files/${key}/${encodeURIComponent(name)}`;

export const addressOf = (file: StoredFile, request: FastifyRequest): string =>
  frontUrlOf(file.company, request) + pathOf(file);

export const isAt =
  (address: string) =>
  ({ key }: StoredFile): boolean =>
    URL.canParse(address) && new URL(address).pathname.startsWith(`/files/${key}/`);

import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import type { FastifyReply, FastifyRequest } from 'fastify';

const CONTENT_TYPES: Record<string, string> = {
  '.avif': 'image/avif',
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.m4s': 'video/iso.segment',
  '.m4a': 'audio/mp4',
  '.map': 'application/json',
  '.mov': 'video/quicktime',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.otf': 'font/otf',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.srt': 'application/x-subrip; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.vtt': 'text/vtt; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webm': 'video/webm',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};

export const contentTypeOf = (path: string): string => CONTENT_TYPES[extname(path)] ?? 'application/octet-stream';

/** Made absolute first, no path leads out of the folder. */
export const pathBelow = (folder: string, path: string): string => join(folder, normalize(`/${path}`));

export const readIfThere = (path: string): Promise<Buffer | null> => readFile(path).catch(() => null);

/** Where the asked part begins, and where it has ended. Nothing for whoever asks for all, or for several parts. */
function readRange(header: string | undefined, size: number): [number, number] | undefined {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (first) return [Number(first), last ? Math.min(Number(last) + 1, size) : size];
  if (last) return [Math.max(size - Number(last), 0), size];
}

/** All of a file or the part that was asked for: no film can be sought without. */
export function sendPart({ headers }: FastifyRequest, reply: FastifyReply, content: Buffer): FastifyReply {
  reply.header('Accept-Ranges', 'bytes');
  const range = readRange(headers.range, content.length);
  if (!range) return reply.send(content);

  const [start, end] = range;
  if (start >= end) return reply.code(416).header('Content-Range', `bytes */${content.length}`).send();
  reply.code(206).header('Content-Range', `bytes ${start}-${end - 1}/${content.length}`);
  return reply.send(content.subarray(start, end));
}

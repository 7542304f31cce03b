/**
 * Hotels and proxies answer with pages of their own, as if all were well. One that came in place of a film would be kept
 * as that film.
 */
export function refusePage(uri: string, headers: Headers): void {
  const isPage = /^text\/html/i.test(headers.get('Content-Type') ?? '');
  if (isPage && !/\.x?html?$/i.test(uri)) throw new Error('A web page came in place of the file');
}

// The app's worker has it too.

/** Where the asked part begins, and where it has ended. Nothing for whoever asks for all, or for several parts. */
function readRange(header, size) {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (first) return [Number(first), last ? Math.min(Number(last) + 1, size) : size];
  if (last) return [Math.max(size - Number(last), 0), size];
}

/** All of a file or the part that was asked for: no film can be sought without. */
self.answerFile = (request, file, headers) => {
  const ownHeaders = { 'Accept-Ranges': 'bytes', 'Content-Type': file.type, ...headers };
  const range = readRange(request.headers.get('Range'), file.size);
  if (!range) return new Response(file, { headers: { ...ownHeaders, 'Content-Length': file.size } });

  const [start, end] = range;
  if (start >= end) return new Response(null, { status: 416, headers: { 'Content-Range': `bytes */${file.size}` } });
  return new Response(file.slice(start, end, file.type), {
    status: 206,
    headers: {
      ...ownHeaders,
      'Content-Length': end - start,
      'Content-Range': `bytes ${start}-${end - 1}/${file.size}`,
    },
  });
};

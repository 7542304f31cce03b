import type { Subject } from '../platform';

const VISITS = /(?:^|; *)demo-visits=(\d+)/;

const drawPage = (visits: number): string => `<!DOCTYPE html>
<html lang="en">
  <head>
    <script src="/frame/bridge.js"></script>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>Demo page</title>
    <style>
      body { margin: 16px; font: 16px/1.5 system-ui, sans-serif; }
    </style>
  </head>
  <body>
    <h1>Demo page</h1>
    <p>Visits: <output>${visits}</output></p>
  </body>
</html>`;

/** A page that knows its visitors again by a cookie. */
export const cookiePage: Subject = (scope) => {
  scope.get('/page', async ({ headers }, reply) => {
    const [, former = 0] = VISITS.exec(headers.cookie ?? '') ?? [];
    const visits = Number(former) + 1;
    return reply
      .header('Set-Cookie', `demo-visits=${visits}; Path=/`)
      .type('text/html; charset=utf-8')
      .send(drawPage(visits));
  });
};

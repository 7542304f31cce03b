import type { Subject } from '../platform';
import { blankFields } from '../requestLog';
import { escapeHtml } from '../webPage';

const toRow = ([name, value]: [string, unknown]): string =>
  `<tr><th scope="row">${escapeHtml(name)}</th><td>${escapeHtml(value)}</td></tr>`;

const drawPage = (page: string, loads: number, headers: object): string => `<!DOCTYPE html>
<html lang="en">
  <head>
    <script src="/frame/bridge.js"></script>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>Headers, page ${page}</title>
    <style>
      body { margin: 16px; font: 16px/1.5 system-ui, sans-serif; }
      a, button { display: inline-block; margin: 0 16px 16px 0; font: inherit; }
      th, td { padding: 4px 8px 4px 0; text-align: start; vertical-align: top; overflow-wrap: anywhere; }
      th { min-width: 9em; font-weight: 600; }
      #end { margin-top: 100vh; }
    </style>
  </head>
  <body>
    <h1>Page ${page}</h1>
    <p>Loads: <output>${loads}</output></p>
    <a href="#end">To the end</a>
    <a href="/demo/headers?page=2">Second page</a>
    <button onclick="ReactNativeWebView.postMessage('hello')">Say hello</button>
    <table>${Object.entries(headers).map(toRow).join('')}</table>
    <p id="end">The end</p>
  </body>
</html>`;

/** A page that shows which headers it was asked with, and does what other pages do. */
export const headersPage: Subject = (scope, platform) => {
  scope.get<{ Querystring: { page?: string } }>('/headers', async ({ query, headers }, reply) => {
    platform.state.headersPageLoads += 1;
    const page = drawPage(escapeHtml(query.page ?? 1), platform.state.headersPageLoads, blankFields(headers));
    return reply.type('text/html; charset=utf-8').send(page);
  });
};

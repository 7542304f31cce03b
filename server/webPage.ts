const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '"': '&quot;' };

export const escapeHtml = (value: unknown): string =>
  String(value).replace(/[&<"]/g, (character) => ENTITIES[character] ?? '');

export const WEB_PAGE = 'text/html; charset=utf-8';

/** A page of a company's own website. `content` is HTML. */
export const drawWebPage = (title: string, content: string): string => `<!DOCTYPE html>
<html lang="en">
  <head>
    <script src="/frame/bridge.js"></script>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${escapeHtml(title)}</title>
    <style>
      body { max-width: 40em; margin: 0 auto; padding: 16px; font: 16px/1.5 system-ui, sans-serif; }
      label, input, button { display: block; box-sizing: border-box; width: 100%; font: inherit; }
      input, button { margin: 4px 0 16px; padding: 12px; }
      svg { display: block; width: min(100%, 300px); margin: 16px 0; }
    </style>
  </head>
  <body>
    <h1>${escapeHtml(title)}</h1>
    ${content}
  </body>
</html>`;

import { TEXTS } from '../bodies';
import { takeLaunch } from '../launches';
import { type Subject, withoutQuery } from '../platform';
import { escapeHtml, WEB_PAGE } from '../webPage';
import { TOOL_CONTENTS } from './toolContents';

const VISITS = /(?:^|; *)tool-visits=(\d+)/;

const STYLE = `
  * { box-sizing: border-box; }
  body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #32325d; background: #f1f4f9; }
  header { padding: 16px; color: #fff; background: #32325d; }
  h1 { margin: 0; font-size: 20px; }
  header p { margin: 4px 0 0; }
  main { max-width: 36em; margin: 0 auto; padding: 16px; }
  section, details { margin-bottom: 16px; padding: 16px; border-radius: 12px; background: #fff; }
  h2 { margin: 0 0 12px; font-size: 17px; }
  svg { display: block; width: 100%; margin-bottom: 16px; }
  #hook { transition: transform 0.3s; }
  fieldset { display: flex; gap: 8px; margin: 0 0 16px; padding: 0; border: 0; }
  legend { margin-bottom: 4px; font-weight: 600; }
  fieldset label { position: relative; flex: 1; padding: 10px 4px; border: 1px solid #c9cee0; border-radius: 8px; text-align: center; }
  fieldset input { position: absolute; inset: 0; width: 100%; height: 100%; margin: 0; opacity: 0; cursor: pointer; }
  fieldset label:has(:checked) { border-color: #32325d; color: #fff; background: #32325d; }
  label:has(:focus-visible) { outline: 3px solid #f4b900; }
  .check { display: flex; gap: 12px; align-items: center; padding: 10px 0; }
  .check input { width: 24px; height: 24px; flex: none; margin: 0; accent-color: #0a8017; }
  output { display: block; padding: 12px; border-radius: 8px; background: #f1f4f9; }
  output.good { color: #0a6414; background: #e7f6e8; }
  output.bad { color: #a81c0b; background: #fdecea; }
  table { width: 100%; border-spacing: 0; }
  th, td { padding: 4px 8px 4px 0; text-align: start; vertical-align: top; overflow-wrap: anywhere; }
  th { font-weight: 600; }
  section th { width: 4em; }
  section td { white-space: nowrap; }
  td i { display: inline-block; height: 12px; margin-inline-end: 8px; border-radius: 6px; }
  i.good { background: #0a8017; }
  i.bad { background: #c8230e; }
  details { font-size: 14px; }
  summary { cursor: pointer; }
`;

const drawPage = (title: string, greeting: string, content: string): string => `<!DOCTYPE html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${escapeHtml(title)}</title>
    <style>${STYLE}</style>
  </head>
  <body>
    <header>
      <h1>${escapeHtml(title)}</h1>
      <p>${escapeHtml(greeting)}</p>
    </header>
    <main>${content}</main>
  </body>
</html>`;

const toRow = ([name, value]: [string, string]): string =>
  `<tr><th scope="row">${escapeHtml(name)}</th><td>${escapeHtml(value)}</td></tr>`;

const drawVisit = (fields: Record<string, string>, visits: number): string => `
  <details>
    <summary>The signature is right. Visits: ${visits}</summary>
    <p>${escapeHtml(fields.lis_person_name_given)} ${escapeHtml(fields.lis_person_name_family)} has come with this:</p>
    <table>${Object.entries(fields).map(toRow).join('')}</table>
  </details>`;

/** A learning tool as others offer them. It knows whom the platform sends, and its visitors again by a cookie. */
export const tool: Subject = (scope) => {
  scope.post<{ Params: { name: string }; Body: Record<string, string> }>(
    '/:name',
    { schema: { body: TEXTS } },
    async ({ protocol, host, url, headers, params, body }, reply) => {
      const shown = Object.hasOwn(TOOL_CONTENTS, params.name) && TOOL_CONTENTS[params.name];
      if (!shown) return reply.callNotFound();
      reply.type(WEB_PAGE);
      if (!takeLaunch(`${protocol}://${host}${url}`, body)) {
        return reply.code(401).send(drawPage(shown.title, 'The signature is wrong, or was used before.', ''));
      }

      const [, former = 0] = VISITS.exec(headers.cookie ?? '') ?? [];
      const visits = Number(former) + 1;
      return reply
        .header('Set-Cookie', `tool-visits=${visits}; Path=${withoutQuery(url)}; HttpOnly; Secure; SameSite=None`)
        .send(
          drawPage(
            shown.title,
            `Hello ${body.lis_person_name_given}!`,
            `<section>${shown.content}</section>${drawVisit(body, visits)}`,
          ),
        );
    },
  );
};

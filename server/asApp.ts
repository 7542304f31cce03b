/** What the app shows while nobody is signed in. */
export const APP_CREDENTIALS = `Basic ${btoa('pellmar-app:demo-app-key')}`;

type Fields = Record<string, string>;

/** Calls a platform as the app does: with a form by POST, else by GET. For tests. */
export function callAsApp(url: string, company: string, authorization: string, form?: Fields): Promise<Response> {
  const headers = { Authorization: authorization, 'X-Subdomain': company };
  if (!form) return fetch(url, { headers });

  const body = new FormData();
  for (const [name, value] of Object.entries(form)) body.append(name, value);
  return fetch(url, { method: 'POST', headers, body });
}

/** Signs the learner of a company in, or a colleague. `middleware` is the address of the company's server family. */
export async function signInLearner(
  middleware: string,
  company: string,
  username = 'learner',
  password = `${username}-1`,
) {
  const form = { grant_type: 'password', username, password };
  const answer = await callAsApp(`${middleware}/oauth/token`, company, APP_CREDENTIALS, form);
  const { access_token, refresh_token }: Fields = await answer.json();
  return { bearer: `Bearer ${access_token}`, refreshToken: String(refresh_token) };
}

/** The company as the mobile API is told it. */
export const companyValue = (name: string): string => btoa(JSON.stringify({ name, custom: 0 }));

/** Signs the learner, or a colleague, in to both APIs of a platform. The mobile one has a token of its own. */
export async function signInToApis(url: string, company = 'acme', username?: string) {
  const { bearer } = await signInLearner(`${url}/mw`, company, username);
  const answer = await callAsApp(`${url}/api-mobile/login`, companyValue(company), bearer, {});
  const { accessToken }: Fields = await answer.json();
  return { bearer, mobileToken: String(accessToken) };
}

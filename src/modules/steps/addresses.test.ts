import { buildScormUrl, buildWebcastUrl } from './addresses';

test('the page of a package knows the way back into the app', () => {
  expect(buildScormUrl('https://acme.example', 7, 41, 'tok')).toBe(
    'https://acme.example/Mobile/scorm/7/41?token=tok&deepLinkRedirectUri=tarvion%3A%2F%2Ftarvion%2FScorm%2Fmobile%3FtrainingId%3D7%26stepId%3D41',
  );
});

test('a webcast is named whole, or has no address', () => {
  const environment = { DOCUMENT_SUBDOMAIN: 'documents', CDN_DOMAIN: 'cdn.example' };
  expect(buildWebcastUrl(environment, ' talks/one two.mp3 ')).toBe(
    'https://documents.cdn.example/talks%2Fone%20two.mp3',
  );
  expect([buildWebcastUrl(null, 'a'), buildWebcastUrl(environment, null)]).toEqual(['', '']);
});

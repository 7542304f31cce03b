import { getSubdomainParsed, withoutProtocol } from './companyAddress';

test.each([
  ['acme', { subdomain: 'acme' }],
  ['Learn.Acme.example/home', { subdomain: 'learn.acme.example' }],
  ['acme/external/', { subdomain: 'acme' }],
  ['acme/%E9t%E9', { subdomain: 'acme' }],
  ['acme/External/Partner1/', { subdomain: 'acme', partnerName: 'partner1' }],
  ['acme/external/Société 1', { subdomain: 'acme', partnerName: 'soci%C3%A9t%C3%A9%201' }],
  ['acme/external/Société 50%', { subdomain: 'acme', partnerName: 'soci%C3%A9t%C3%A9%2050%25' }],
])('"%s" names %j', (text, address) => {
  expect(getSubdomainParsed(text)).toEqual(address);
});

test.each(['https://acme', 'HTTP://acme', ' acme ', 'acme'])('"%s" is copied from the address of "acme"', (text) => {
  expect(withoutProtocol(text)).toBe('acme');
});

import { getTokenFromQRCode } from './loginCode';

const WRAPPED = encodeURIComponent('https://y.test/mobileauth?token=T1&appType=ovh&appEnv=support');

test.each([
  ['token=abc&appType=aws', { token: 'abc&appType=aws' }],
  ['https://y.test/?token=a&token=b&appType=aws&appType=ovh', { token: 'a' }],
  [`https://x.test/?token=outer&link=${WRAPPED}`, { token: 'T1', appType: 'ovh', appEnv: 'support' }],
  [`https://x.test/?token=outer&link=${WRAPPED}&link=${WRAPPED}`, { token: 'outer' }],
  [
    'tarvion://tarvion/mobileauth?token=a&originUrl=https%3A%2F%2Fy.test%2F',
    { token: 'a', originUrl: 'https://y.test/' },
  ],
  ['https://y.test/?appType=aws', undefined],
  ['hello', undefined],
  ['', undefined],
])('the code "%s" holds %j', (text, code) => {
  expect(getTokenFromQRCode(text)).toEqual(code);
});

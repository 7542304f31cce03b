import { signRequest } from './launches';

test('a request is signed as in the example of the standard', () => {
  const signature = signRequest({
    method: 'GET',
    address: 'http://photos.example.net/photos?file=vacation.jpg&size=original',
    fields: {
      oauth_consumer_key: 'dpf43f3p2l4k3l03',
      oauth_token: 'nnch734d00sl2jdk',
      oauth_signature_method: 'HMAC-SHA1',
      oauth_timestamp: '137131202',
      oauth_nonce: 'chapoH',
      oauth_signature: 'is not signed itself',
    },
    secret: 'kd94hf93k423kf44',
    tokenSecret: 'pfkkdhi9sl3r4s00',
  });
  expect(signature).toBe('MdpQcU8iPSUjWoN/UDMsK2sui9I=');
});

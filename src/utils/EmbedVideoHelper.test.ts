/*
 * Checks which page addresses of the four video services become player addresses, and that
 * everything else comes back unchanged, including null and an empty text.
 */
import { EmbedVideoHelper } from './EmbedVideoHelper';

/**
 * The player's address is a parameter of the proxy's, so it has to be encoded: the "?h=" of a film
 * with a hash must not end up as a part of the outer query.
 */
const viaProxy = (player: string) => `https://iframe.ly/api/iframe?url=${encodeURIComponent(player)}&api_key=k1`;
const YOUTUBE = 'https://www.youtube.com/embed/aB3_x-9';
const DAILYMOTION = 'https://www.dailymotion.com/embed/video/x8abc';
const VIMEO = viaProxy('https://player.vimeo.com/video/76979871');

test.each([
  ['https://www.youtube.com/watch?feature=share&v=aB3_x-9', YOUTUBE],
  ['https://youtube.com/tv#/watch/?v=aB3_x-9&t=3', YOUTUBE],
  ['https://youtu.be/aB3_x-9?t=3', YOUTUBE],
  ['http://www.youtube.com/v/aB3_x-9', YOUTUBE],
  ['https://www.dailymotion.com/video/x8abc_title', DAILYMOTION],
  ['https://dai.ly/x8abc', DAILYMOTION],
  ['https://vimeo.com/76979871', VIMEO],
  ['https://vimeo.com/76979871/ab12cd', viaProxy('https://player.vimeo.com/video/76979871?h=ab12cd')],
  ['https://player.vimeo.com/video/76979871', VIMEO],
  ['https://vimeo.com/channels/staffpicks/76979871', VIMEO],
  ['https://vimeo.com/groups/a-name/videos/76979871', VIMEO],
  ['https://vimeo.com/album/12/video/76979871', VIMEO],
  ['https://www.ted.com/talks/first_talk?language=fr', 'https://embed.ted.com/talks/lang/fr/first_talk'],
  ['https://www.ted.com/talks/first_talk?language=../x', 'https://embed.ted.com/talks/lang/..%2Fx/first_talk'],
  ['https://www.ted.com/talks/body_language', 'https://embed.ted.com/talks/body_language'],
])('%s is played at %s', (page, player) => {
  expect(EmbedVideoHelper.formatVideoUrl(page, 'k1')).toBe(player);
});

// A showcase has a number but is no single film. The second address has the service's name only in
// its path, which the pattern's anchor at the start rules out.
test.each(['https://vimeo.com/showcase/76979871', 'https://media.test/vimeo.com/1.mp4', 'no address', '', null])(
  '%p stays as it is',
  (url) => {
    expect(EmbedVideoHelper.formatVideoUrl(url, 'k1')).toBe(url);
  },
);

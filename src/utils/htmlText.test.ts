import { HtmlHelper } from './HtmlHelper';
import { decodeReferences } from './references';
import { TextFormatter } from './TextFormatter';

const { truncateContent, decodeHtmlEntities, formatForFroala, normalizeString, escapeHtml } = TextFormatter;

test.each([
  ['&amp;lt;', '&lt;'],
  ['&#149;&nbsp;&EACUTE;', '• &EACUTE;'],
  ['&#39;&#x27;&#131;&#153;&ndash;', "''ƒ™–"],
  // Not in its table.
  ['&euro;&#x2019;&constructor;', '&euro;&#x2019;&constructor;'],
])('decodeHtmlEntities makes %j %j', (text, decoded) => {
  expect(decodeHtmlEntities(text)).toBe(decoded);
});

test.each([
  ['&nbsp;&yuml;&AElig;', '\u00a0ÿÆ'],
  ['&euro;&thinsp;&diams;&comma;&bsol;', '€\u2009♦,\\'],
  ['&#8217;&#x1F600;&#128;&#39', "’😀€'"],
  ['&#0;&#xD800;&#x110000;', '\ufffd\ufffd\ufffd'],
  ['AT&T; &amp;amp; &unknown;', 'AT&T; &amp; &unknown;'],
])('decodeReferences makes %j %j', (text, decoded) => {
  expect(decodeReferences(text)).toBe(decoded);
});

test.each([
  ['<p>Hello world</p>', 5, 'Hello...'],
  ['<p>Hello world</p>', 11, 'Hello world'],
  ['<p>Hello world</p>', 0, 'Hello world'],
  ['👍👍👍', 2, '👍👍...'],
])('truncateContent(%j, %d) is %j', (text, max, content) => {
  expect(truncateContent(text, max)).toBe(content);
});

test.each([
  ['a < b\r\nc', '<p>a &lt; b<br>c</p>'],
  [' a\r\rb\n', '<p>a<br><br>b<br></p>'],
  ['', ''],
  [undefined, ''],
])('formatForFroala(%j) is %j', (text, html) => {
  expect(formatForFroala(text)).toBe(html);
});

test('what the editor gets can be turned back into the text', () => {
  const text = `<b> & "it's"`;
  expect(escapeHtml(text)).toBe('&lt;b&gt; &amp; &quot;it&#39;s&quot;');
  expect(decodeHtmlEntities(escapeHtml(text))).toBe(text);
});

test.each([
  [' Été ', 'ete'],
  ['ÀÇÑ Šy', 'acn sy'],
  // Not accents, but letters.
  ['हिन्दी 한국', 'हिन्दी 한국'],
  [null, ''],
])('normalizeString(%j) is %j', (text, normalized) => {
  expect(normalizeString(text)).toBe(normalized);
});

test('the addresses of pictures and films are found in their order', () => {
  const html =
    '<video><source src="/a.mp4"></video><img alt="" src="/c.png">\n<video\n src="/x.mp4"><video src="/b.mp4">';
  expect(HtmlHelper.getSrcsFromHtmlTag(html, 'video')).toEqual(['/a.mp4', '/b.mp4']);
  expect(HtmlHelper.getSrcsFromHtmlTag(html, 'img')).toEqual(['/c.png']);

  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  expect(HtmlHelper.getSrcsFromHtmlTag('<audio src="/a.mp3">', 'audio')).toEqual([]);
  expect(warn).toHaveBeenCalledWith('The audio tag is not available. The available tags are: video,img');
});

test.each([
  ['&lt;b&gt;x&lt;/b&gt; y <i', 'x y '],
  ['<STYLE type="a">p {}\n</style>a<script>b()</script ><!-- c -->d', 'ad'],
  ['5 &lt; 6, and 7 &gt; 6', '5 < 6, and 7 > 6'],
  [42, ''],
])('stripHtmlTags(%j) is %j', (html, text) => {
  expect(HtmlHelper.stripHtmlTags(html)).toBe(text);
});

test.each([
  ["<BODY class='a'> x </body> y", 'x'],
  ['<html><body> x </BODY></html>', 'x </BODY></html>'],
  [' x </body> ', 'x </body>'],
  [null, null],
])('extractBodyContent(%j) is %j', (html, content) => {
  expect(HtmlHelper.extractBodyContent(html)).toBe(content);
});

test.each([
  ['a <IMG src="">', true],
  ['<img', false],
  ['<imgage>', false],
  [null, false],
])('checkForImageTag(%j) is %j', (html, hasImage) => {
  expect(HtmlHelper.checkForImageTag(html)).toBe(hasImage);
});

test('an uploaded document becomes the link that the editor writes', () => {
  expect(HtmlHelper.formatDocumentUpload('/f.pdf', 'F')).toBe('<a class="fr-file" href="/f.pdf" target="_blank">F</a>');
});

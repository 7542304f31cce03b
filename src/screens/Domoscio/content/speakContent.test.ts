import { speakContent } from './speakContent';

test.each([
  ['<p>qu<b>art</b>er</p><p>half&nbsp;</p>', 'quarter half'],
  ['<span class="ql-formula" data-value="a &gt; b > c"></span> &lt;b&gt;', 'a > b > c <b>'],
  ['<img src="a.png" alt="A kit">', 'A kit'],
])('%j is spoken as %j', (html, expected) => expect(speakContent(html)).toBe(expected));

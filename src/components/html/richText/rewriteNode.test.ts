import { buildTREFromConfig, domNodeToHTMLString } from '@native-html/render';
import { rewriteNode } from './rewriteNode';

const engine = buildTREFromConfig({ domVisitors: { onElement: rewriteNode } });

/** The text as the engine gets it. */
const rewrite = (html: string): string =>
  engine
    .parseDocument(html)
    .children.flatMap((body) => ('children' in body ? body.children : []))
    .map((node) => domNodeToHTMLString(node))
    .join('');

test.each([
  ['<p style="line-height: 0px; color: red">a</p>', '<p style=" color: red">a</p>'],
  ['<p class="fr-text-bordered x">a</p>', '<div class="fr-text-bordered x">a</div>'],
  ['<label>a</label><label class="fr-text-bordered">b</label>', '<p>a</p><div class="fr-text-bordered">b</div>'],
  ['<pre class="a b" id="c">d</pre>', '<p class="custom-pre" id="c">d</p>'],
  ['<a class="fr-file" href="/f">a</a><a href="/b">b</a>', '<attached-file class="fr-file" href="/f">a</attached-file><a href="/b">b</a>'],
  ['<font face="Arial" color="red">a</font>', '<span face="Arial" color="red" style="font-family: Arial;color: red;">a</span>'],
  // A reference splits the text into pieces.
  ['<p class="fr-text-uppercase">caf&eacute; b<i>c</i></p>', '<p class="fr-text-uppercase">CAF&#xC9; B<i>c</i></p>'],
])('%s becomes %s', (html, rewritten) => {
  expect(rewrite(html)).toBe(rewritten);
});

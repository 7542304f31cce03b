import { formatPrompt } from '../../toolkit/holes';
import { toDisplayText } from './displayText';

test.each([
  ['R&amp;D&nbsp;isn&apos;t', "R&D isn't"],
  ['<div>a\n<div class="note">b</div> c</div>', 'a\n<div class="note">b</div> c'],
  [
    '<div><p>One <object class="ql-hole" num="1" data-tooltip="a > b"></object>, two</p></div>',
    '<span>One </span><div class="ql-hole" num="1" data-tooltip="a > b" data-ending=","></div><span> two</span>',
  ],
  [
    '<p>One <object class="ql-hole" num="1" contenteditable="false"/>. Two</p>',
    '<span>One </span><div class="ql-hole" num="1"  data-ending="."></div><span> Two</span>',
  ],
])('%j is drawn as %j', (html, expected) => expect(toDisplayText(formatPrompt(html))).toBe(expected));

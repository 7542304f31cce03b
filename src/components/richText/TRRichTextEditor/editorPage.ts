import { CONTENT_STYLES } from '@/components/richText/richTextPage/contentStyles';
import { defaultColors } from '@/theme/colors';
import { EDITOR_LABELS } from './editorLabels';

const { foundations, grey, default: colors } = defaultColors;

const STYLES = `
html, body { height: 100% }
body { display: flex; flex-direction: column; background: ${foundations.white} }
#toolbar { display: flex; flex-wrap: wrap; gap: 4px; padding: 6px; border-bottom: 1px solid ${foundations.outlineCards} }
#choices { display: flex; flex-wrap: wrap; gap: 6px; padding: 6px; border-bottom: 1px solid ${foundations.outlineCards} }
#choices:empty { display: none }
button { min-width: 36px; height: 36px; padding: 0 8px; border: 0; border-radius: 6px; background: none; font: inherit; font-size: 17px; color: ${colors.blue.secondary900} }
button[aria-pressed=true], button[aria-expanded=true] { background: ${foundations.background} }
@media (forced-colors: active) { button[aria-pressed=true], button[aria-expanded=true] { background: Highlight; color: HighlightText; forced-color-adjust: none } }
button.color { min-width: 28px; height: 28px; border: 1px solid ${grey.light}; border-radius: 50%; forced-color-adjust: none }
#text { flex: 1; padding: 10px; overflow: auto; outline: none }
#text[data-empty]::before { content: attr(data-placeholder); float: inline-start; height: 0; color: ${grey.medium}; pointer-events: none }
`;

/** What an emptied text is reported as. */
export const EMPTY_TEXT = '<p><br></p>';

/** Runs in the page, and on devices reaches it as text only. Nothing else runs there, whoever has written the text. */
export const EDITOR_SCRIPT = `{
const LABELS = ${JSON.stringify(EDITOR_LABELS)};
const LOOKS = { bold: '<b>B</b>', italic: '<i>I</i>', strikeThrough: '<s>S</s>', textColor: '<u style="text-decoration-color:#E4293A">A</u>', emoticons: '\\u263A', formatOL: '1.', formatUL: '\\u2022' };
const COMMANDS = { bold: 'bold', italic: 'italic', strikeThrough: 'strikeThrough', formatOL: 'insertOrderedList', formatUL: 'insertUnorderedList' };
const COLORS = ['#22252A', '#E4293A', '#F09C00', '#3BD4AE', '#1796C1', '#194F90', '#FB91A3'];
const EMOTICONS = ['\\u{1F600}', '\\u{1F602}', '\\u{1F60D}', '\\u{1F914}', '\\u{1F44D}', '\\u{1F44F}', '\\u{1F389}', '\\u{1F622}', '\\u{1F680}', '\\u2764\\uFE0F'];
const NAMES = { B: 'strong', I: 'em', STRIKE: 's', DEL: 's' };
const RENAMED = Object.keys(NAMES).join();

const text = document.getElementById('text');
const toolbar = document.getElementById('toolbar');
const choices = document.getElementById('choices');
const post = (type, obj) => window.ReactNativeWebView.postMessage(JSON.stringify({ type, obj }));

function rename(element, name) {
  const renamed = document.createElement(name);
  for (const { name: attribute, value } of element.attributes) renamed.setAttribute(attribute, value);
  renamed.append(...element.childNodes);
  element.replaceWith(renamed);
}

// A text may be anybody's. What is parsed apart from the page does nothing yet.
function fill(html) {
  const page = new DOMParser().parseFromString(html, 'text/html');
  for (const element of page.querySelectorAll('script, style, link, meta, base, object, embed')) element.remove();
  for (const element of page.querySelectorAll(RENAMED)) element.toggleAttribute('data-given', true);
  text.replaceChildren(...page.body.childNodes);
}

// The browser's own commands write other tags than the platform's editor, and put lists into paragraphs. What the text had
// before stays as it was.
function read() {
  const copy = text.cloneNode(true);
  for (const element of copy.querySelectorAll(RENAMED)) {
    if (element.hasAttribute('data-given')) element.removeAttribute('data-given');
    else rename(element, NAMES[element.tagName]);
  }
  for (const list of copy.querySelectorAll('p > ol, p > ul')) list.parentElement.replaceWith(...list.parentElement.childNodes);
  const isEmpty = !copy.textContent.trim() && !copy.querySelector('img, video, iframe, li');
  return isEmpty ? '' : copy.innerHTML.replaceAll('\\u200B', '');
}

function follow() {
  text.toggleAttribute('data-empty', !read());
  for (const button of toolbar.children) {
    const command = COMMANDS[button.id];
    if (command) button.setAttribute('aria-pressed', document.queryCommandState(command));
  }
}

function change() {
  follow();
  post('TEXT_CHANGE', { text: read() || '${EMPTY_TEXT}' });
}

function run(command, value) {
  text.focus();
  document.execCommand('styleWithCSS', false, command === 'foreColor');
  document.execCommand(command, false, value);
}

function makeButton(label, press) {
  const button = document.createElement('button');
  button.type = 'button';
  button.setAttribute('aria-label', label);
  // The text keeps the focus, and its selection.
  button.addEventListener('pointerdown', (event) => event.preventDefault());
  button.addEventListener('mousedown', (event) => event.preventDefault());
  button.addEventListener('click', press);
  return button;
}

function toggleChoices(owner, values, command) {
  const isOpen = owner.getAttribute('aria-expanded') === 'true';
  for (const button of toolbar.children) button.removeAttribute('aria-expanded');
  choices.replaceChildren();
  if (isOpen) return;
  owner.setAttribute('aria-expanded', 'true');
  for (const value of values) {
    const choice = makeButton(value, () => { run(command, value); toggleChoices(owner, values, command); });
    if (command === 'foreColor') { choice.className = 'color'; choice.style.background = value; }
    else choice.textContent = value;
    choices.append(choice);
  }
}

const CHOICES = {
  textColor: (button) => toggleChoices(button, COLORS, 'foreColor'),
  emoticons: (button) => toggleChoices(button, EMOTICONS, 'insertText'),
};

function start({ options, defaultValue }) {
  const language = options.language.slice(0, 2);
  const labels = LABELS[options.language] ?? LABELS[language] ?? LABELS.en;
  document.documentElement.dir = ['ar', 'fa', 'he', 'ku'].includes(language) ? 'rtl' : 'ltr';
  text.setAttribute('aria-label', options.placeholderText || labels.text);
  text.dataset.placeholder = options.placeholderText ?? '';
  fill(defaultValue);
  toolbar.replaceChildren(...options.toolbarButtons.filter((name) => LOOKS[name]).map((name) => {
    const button = makeButton(labels[name], () => CHOICES[name] ? CHOICES[name](button) : run(COMMANDS[name]));
    button.id = name;
    button.innerHTML = LOOKS[name];
    return button;
  }));
  document.execCommand('defaultParagraphSeparator', false, 'p');
  follow();
}

text.addEventListener('input', change);
text.addEventListener('focus', () => {
  // The first words stand in a paragraph, too.
  if (!text.innerHTML) { text.innerHTML = '${EMPTY_TEXT}'; getSelection().collapse(text.firstChild, 0); }
  post('FOCUS', {});
});
text.addEventListener('blur', () => post('BLUR', {}));
document.addEventListener('selectionchange', follow);

window.triggerEvent = (type, data) => {
  if (type === 'INIT') start(data);
  if (type === 'BLUR') text.blur();
};
}`;

/** The page inside the editor. */
export const EDITOR_PAGE = `<html><head><meta name="viewport" content="width=device-width, initial-scale=1"><style>${CONTENT_STYLES}${STYLES}</style></head><body>
<div id="toolbar" role="toolbar"></div><div id="choices"></div>
<div id="text" class="fr-view" role="textbox" aria-multiline="true" contenteditable="true"></div>
</body></html>`;

/*
 * Puts HTML strings through TRHtmlRenderer and marked-up sentences through TextFormatter, and
 * offers the results as one group of stories. The HTML constants are built once, when the module
 * loads, and the variants hand them to the renderer unchanged. The variants that need state are
 * components of their own: they keep what was pressed or reported in React state and draw from it,
 * so an outcome can be read on the screen.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import type { StoryGroup } from '@/playground/types';

/**
 * The origin ends without a slash, so `path` has to begin with one. It is read while the module
 * loads, because the constants below call this at once, so a global `location` must exist by then.
 */
const atPlatform = (path: string) => location.origin + path;
const PICTURE = atPlatform('/pictures/acme/course-first-aid.png');
const FILM = atPlatform('/demo/film.mp4');

/** As the platform's editor writes it. */
const DESCRIPTION = `
  <h2>What you learn</h2>
  <p style="text-align: start; line-height: 0px;">Help <strong>at once</strong>, and <em>calmly</em>.</p>
  <ul><li>Burns</li><li>Wounds<ol><li>small</li><li>large</li></ol></li></ul>
  <table style="width: 100%;"><tbody>
    <tr><td>Call</td><td>112</td></tr>
    <tr><td>Stay</td><td>with the person</td></tr>
  </tbody></table>
  <p><span class="fr-img-caption fr-fic fr-dib" style="width: 300px;"><span class="fr-img-wrap">
    <img src="${PICTURE}" alt="A first-aid kit"><span class="fr-inner">One hangs on every floor</span>
  </span></span></p>
  <p>More on <a href="${atPlatform('/demo/page')}">the page of the safety team</a>.</p>
  <p><a class="fr-file" href="${atPlatform('/demo/headers')}" target="_blank">Emergency numbers.pdf</a></p>
  <p><span class="fr-video fr-deletable fr-fvc fr-dvb" contenteditable="false">
    <video class="fr-draggable" controls><source src="${FILM}"></video>
  </span></p>`;

/**
 * Line breaks and indentation are part of this string. Inside the `pre` element they count as
 * text, so the second line there begins with two spaces, and indenting the template anew would
 * change what is drawn. The set goes beyond ordinary markup: `emoticon` is no HTML element, and
 * the second `iframe` has a script in the place of an address.
 */
const TAGS = `
  <h1>Heading 1</h1><h2>Heading 2</h2><h3>Heading 3</h3><h4>Heading 4</h4><h5>Heading 5</h5><h6>Heading 6</h6>
  <p>A paragraph with <b>bold</b>, <i>slanted</i>, <u>underlined</u>, <s>struck</s> words,
    <font face="Courier New" color="#E60F7D" size="7">another font</font>, E = mc<sup>2</sup> and H<sub>2</sub>O.</p>
  <hr>
  <label>A label <input type="checkbox"></label>
  <pre>first line
  second line</pre>
  <ul><li style="list-style-type: none;">A hidden list</li></ul>
  <ul dir="rtl"><li>A list from the right</li></ul>
  <iframe width="200" height="900" src="${atPlatform('/demo/page')}" title="The demo page"></iframe>
  <iframe src="javascript:document.write('A script')" title="A script"></iframe>
  <title>A title</title><emoticon>An emoticon</emoticon>`;

/**
 * The entity in the line for capitals makes the order of steps visible: raising the markup to
 * capitals before decoding it would turn `eacute` into `EACUTE`, and entity names in HTML are
 * case-sensitive. The last picture gives a width in per cent and no height, so its height has to
 * come from somewhere else than its style.
 */
const CLASSES = `
  <p class="fr-text-gray">Gray</p>
  <p class="fr-text-bordered">Bordered</p>
  <label class="fr-text-bordered">A bordered label</label>
  <p class="fr-text-spaced">Spaced</p>
  <p class="fr-text-uppercase">Caf&eacute; in capitals</p>
  <img class="fr-fic" style="width: 80px; height: 60px;" src="${PICTURE}" alt="Centred">
  <img style="width: 50%;" src="${PICTURE}" alt="Without a height">`;

/**
 * A transform moves the drawing and not the layout. The box is 200px high and goes up by 200px, so
 * if nothing holds it back it lies over what stands before it: with its top laid out at 260 it
 * would cover 60 to 260.
 */
const COVERING = `<p>A text</p>
  <div style="transform: translateY(-200px); height: 200px; background-color: red">Covering</div>`;

const LINKS = `<p>Your course <a href="https://acme.example/course/7">Fire safety</a> is open,
  <a class="fr-file" href="https://acme.example/plan.pdf">Plan.pdf</a></p>`;

/**
 * Both callbacks write into the same list, told apart by the words `read` and `pressed`, so the
 * status text shows the addresses in the order in which the renderer handed them over.
 */
function Handled() {
  const [heard, setHeard] = useState<string[]>([]);
  // The updater form matters here: calls that come before the next draw each add to the newest
  // list. Spreading `heard` instead would keep the last of them alone.
  const hear = (text: string) => setHeard((texts) => [...texts, text]);
  return (
    <>
      <TRHtmlRenderer
        html={LINKS}
        getLink={(address) => hear(`read ${address}`)}
        onLinkPress={(address) => hear(`pressed ${address}`)}
        usePrimaryColorLink={false}
      />
      <TRStyledText type="s" role="status">
        {heard.join('\n')}
      </TRStyledText>
    </>
  );
}

/**
 * The button stands before the renderer and thus in the way of the box that moves up. The count in
 * its label rises when a press reaches the button, and stays as it is when something else takes
 * the press.
 */
function Covering() {
  const [presses, setPresses] = useState(0);
  return (
    <>
      <TRButton text={`Pressed ${presses}`} onPress={() => setPresses(presses + 1)} />
      <TRHtmlRenderer html={COVERING} />
    </>
  );
}

/**
 * Gives `word0` to `word199`, so that both questions below are made of the same 200 words.
 */
const WORDS = Array.from({ length: 200 }, (_, index) => `word${index}`);

/**
 * The values are functions so that no formatting is done before one is chosen. The first hands
 * over a single string with spaces between the words, the second 200 bold elements with 199 line
 * breaks between them.
 */
const QUESTIONS: Record<string, () => ReactNode> = {
  'Plain words': () => TextFormatter.renderQuestionBit(WORDS.join(' ')),
  'Words with tags': () => TextFormatter.renderQuestionBit(WORDS.map((word) => `<b>${word}</b>`).join('<br>')),
};

/** Drawn at a press, for whoever measures how long that takes. */
function LongQuestions() {
  // A name without an entry in QUESTIONS makes the look-up below undefined, and the optional call
  // then draws nothing. Pressing the same button again sets an equal state, so a second
  // measurement needs the other button in between.
  const [shown, setShown] = useState('');
  return (
    <>
      {Object.keys(QUESTIONS).map((name) => (
        <TRButton key={name} text={name} onPress={() => setShown(name)} />
      ))}
      <View style={styles.question}>{QUESTIONS[shown]?.()}</View>
    </>
  );
}

/**
 * Taken off the object, these functions are called without TextFormatter as `this`, so they have
 * to work without it.
 */
const { wrapText, wrapTextInColor, wrapTextInStyle, wrapCustomText, SEMI_BOLD_PLACEHOLDER } = TextFormatter;

/**
 * Wrapping marks a part of the sentence, and the format call around it finds the mark, so both
 * must be of the same kind: the semi-bold sentence has to pass its own placeholder to `wrapText`,
 * while the bold and medium ones rely on the default. `setPressed` is handed over as it is, so
 * whatever the press passes along appears after `Pressed:`.
 */
function Sentences() {
  const [pressed, setPressed] = useState('');
  return (
    <>
      {TextFormatter.formatBoldText(`You have ${wrapText('3')} courses`)}
      {TextFormatter.formatSemiBoldText(`See ${wrapText(2, SEMI_BOLD_PLACEHOLDER)} messages`, '#E60F7D')}
      <TRStyledText>{TextFormatter.formatMediumText(`From ${wrapText('1 May')} on`, 's')}</TRStyledText>
      <TRStyledText>{TextFormatter.formatColorText(`Start: ${wrapTextInColor('today')}`, '#E60F7D')}</TRStyledText>
      <TRStyledText>{TextFormatter.formatStyleText(`In ${wrapTextInStyle('Basics')}`, styles.large)}</TRStyledText>
      <TRStyledText>
        {TextFormatter.formatCustomText({
          text: `You agree to the ${wrapCustomText('terms')}`,
          color: 'primary',
          isBold: true,
          onPress: setPressed,
        })}
      </TRStyledText>
      <TRStyledText role="status">{`Pressed: ${pressed}`}</TRStyledText>
    </>
  );
}

const group: StoryGroup = {
  name: 'Rich text',
  variants: [
    {
      name: 'a description',
      render: () => <TRHtmlRenderer html={DESCRIPTION} testID="description" shouldAdjustImages />,
    },
    { name: 'tags', render: () => <TRHtmlRenderer html={TAGS} testID="tags" /> },
    { name: 'classes', render: () => <TRHtmlRenderer html={CLASSES} testID="classes" /> },
    { name: 'links that are handled', render: Handled },
    { name: 'a text that covers others', render: Covering },
    {
      name: 'a question',
      // The formatter's result goes straight into a wrapping row, so the pieces it returns are
      // laid out side by side and break to the next line as row items.
      render: () => (
        <View style={styles.question}>
          {TextFormatter.renderQuestionBit(
            '<p>The <b>first</b> line</p><p>and a second one of plain words that wraps</p>',
          )}
        </View>
      ),
    },
    {
      name: 'texts that their owner says',
      // The surrounding group carries the label for both texts, which is why their own
      // accessibility is switched off. The second text has no tags at all.
      render: () => (
        <View role="group" aria-label="A question">
          <TRHtmlRenderer
            html="<h2>Which</h2><ol><li><b>first</b></li></ol><p>or second?</p>"
            disableTextAccessibility
          />
          <TRHtmlRenderer html="Choose one" disableTextAccessibility />
        </View>
      ),
    },
    { name: 'sentences', render: Sentences },
    { name: 'long questions', render: LongQuestions },
  ],
};

export default group;

/**
 * Declared after its uses, which works because the components and render functions read it when
 * they are drawn, long after the module has loaded.
 */
const styles = StyleSheet.create({
  question: { flexDirection: 'row', flexWrap: 'wrap' },
  large: { fontSize: 24 },
});

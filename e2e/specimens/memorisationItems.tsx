/*
 * Builds memorisation items as QTI markup and shows them in their players, next to variants that
 * render the same kinds of HTML, pictures and formulas alone. Small functions wrap texts into
 * holes or choices; Players parses the chosen markup and hands the result to the matching player,
 * which reports its correction back for the score. The whole group waits for a font before
 * anything is drawn.
 */
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { Choice } from '@/playground/Choice';
import type { StoryGroup } from '@/playground/types';
import { HtmlToNativeViews } from '@/screens/Domoscio/content/HtmlToNativeViews';
import { Qcm } from '@/screens/Domoscio/players/choice/Qcm';
import { Holes } from '@/screens/Domoscio/players/holes/Holes';
import type { ParseRecord } from '@/screens/Domoscio/toolkit/items';
import { gettingQtiInformation } from '@/screens/Domoscio/toolkit/qti';
import type { CorrectionRecord, ItemDisplay, PlayerProps } from '@/screens/Domoscio/toolkit/types';
import { loadFont, OPEN_SANS } from '@/services/fonts/fonts';
import { defaultColors } from '@/theme/colors';

const PICTURE = `<img src="${location.origin}/pictures/acme/course-first-aid.png" alt="A first-aid kit">`;

/**
 * The source goes into a quoted attribute as it is, so it must not contain a double quote.
 */
const toFormula = (source: string) => `<span class="ql-formula" data-value="${source}"></span>`;

/**
 * String.raw keeps the backslashes. In an ordinary literal the double ones that end the rows would
 * shrink to single ones, and the commands would lose theirs.
 */
const MATRIX = String.raw`\left(\begin{array}{c|c:c} 1 & 0 & 0 \\ \hline 0 & 1 & 0 \\ 0 & 0 & 1 \\ 0 & 0 & 1 \end{array}\right)`;

const FORMULAS = [
  String.raw`\frac{1}{4}`,
  String.raw`x = \frac{-b \pm \sqrt{b^2 - 4ac}}{2a}`,
  String.raw`\sum_{i=1}^{n} i \in \mathbb{R}`,
  String.raw`\text{é et ü}`,
  MATRIX,
];

/**
 * The entry without formulas has three sources: one with an unclosed brace, one with a link
 * command, and one of 101 * 2 = 202 characters, two more than LongestFormula passes.
 */
const TEXTS: Record<string, string> = {
  'A question': `<p>What cools a <strong>burn</strong> best?</p><p>${PICTURE}</p>`,
  'A list': `<p>You need:</p><ul><li>Gloves</li><li>A <b>long</b> plaster that covers all of the wound and its edges</li>
    <li>${toFormula(String.raw`\frac{1}{2}`)} litre of water</li></ul>`,
  'Formulas in the line': FORMULAS.map((source) => `<p>So ${toFormula(source)} it is.</p>`).join(''),
  'No formulas': `<p>${toFormula(String.raw`\frac{1}{`)} and ${toFormula(String.raw`\href{https://acme.example}{x}`)} and
    ${toFormula('a+'.repeat(101))}</p>`,
  'Plain words': `Running water &amp; <a href="${location.origin}/demo/page">patience</a>`,
};

function Texts() {
  return Object.entries(TEXTS).map(([name, html]) => (
    <View key={name} role="group" aria-label={name} style={styles.card}>
      <HtmlToNativeViews html={html} isFullWidth />
    </View>
  ));
}

const LABELS: Record<string, string> = {
  'a picture': `<p>${PICTURE}</p>`,
  'a picture with words': `<p>${PICTURE}</p><p>A kit with plasters</p>`,
  'a formula': toFormula(String.raw`\frac{1}{3}`),
};

/** As choices, and in rows that can be dragged. */
function Labels() {
  // Each label gives two siblings in one flat list, so the second needs a prefix in its key. The
  // row is half as wide and limited to four lines, which makes long content show how it is fitted.
  return Object.entries(LABELS).flatMap(([name, html]) => [
    <View key={name} role="group" aria-label={`A choice: ${name}`} style={styles.card}>
      <HtmlToNativeViews html={html} origin="qcm" textAlign="left" />
    </View>,
    <View key={`row: ${name}`} role="group" aria-label={`A row: ${name}`} style={[styles.card, styles.row]}>
      <HtmlToNativeViews html={html} isDnD textAlign="left" maxLines={4} status="danger" />
    </View>,
  ]);
}

/** Drawn at a press, for whoever measures how long that takes. */
function LongestFormula() {
  const [isShown, setShown] = useState(false);
  return (
    <>
      <Choice label="The longest formula" role="button" onPress={() => setShown(true)} />
      {isShown && <HtmlToNativeViews html={toFormula('a+'.repeat(100))} />}
    </>
  );
}

/**
 * The never lets players with different type parameters, here Qcm and Holes, share one record.
 */
interface Item {
  Player: ComponentType<PlayerProps<never>>;
  qti: string;
}

/**
 * The HTML ends up inside an XML attribute, where an opening bracket is not allowed and a double
 * quote would end the value.
 */
const escapeTags = (html: string) => html.replaceAll('<', '&lt;').replaceAll('"', '&quot;');

/**
 * The right option must come first: index 0 is mapped to 100 and the others to 0. num has to match
 * the num of a hole in the body.
 */
const toList = (num: number, options: string[]) =>
  `<mapping defaultValue="${num}" cardinality="multiple">
    ${options.map((html, index) => `<mapEntry mapKey="${escapeTags(html)}" mappedValue="${index ? 0 : 100}"/>`).join('')}
  </mapping>`;

/**
 * Unlike a list, a field has neither a cardinality nor mapped values. The answers are not escaped,
 * so they must be plain words.
 */
const toField = (num: number, answers: string[]) =>
  `<mapping defaultValue="${num}">${answers.map((answer) => `<mapEntry mapKey="${answer}"/>`).join('')}</mapping>`;

/**
 * CDATA keeps the HTML of the body as text, so the XML parser does not read its tags as elements
 * of the item.
 */
const toHoles = (mappings: string[], body: string) =>
  `<assessmentItem identifier="holes" concept="Shares">
    <responseDeclaration>${mappings.join('')}</responseDeclaration>
    <itemBody><![CDATA[${body}]]></itemBody>
  </assessmentItem>`;

/**
 * Mapping 1 belongs to the hole with num 1 and mapping 2 to the one with num 2. The first offers
 * two formulas, the second accepts words.
 */
const HOLES = toHoles(
  [toList(1, [String.raw`\frac{1}{4}`, String.raw`\frac{1}{3}`].map(toFormula)), toField(2, ['quarter', 'fourth'])],
  `<p>Three of twelve are <object class="ql-hole" num="1"></object>, in words one <object class="ql-hole" num="2"
    data-tooltip="Twelve divided by four is three." contenteditable="false"/>.</p>`,
);

/**
 * Repeated in options, answers and sentences to make them longer than a line.
 */
const LONG = 'as soon as the person who has been burnt is out of danger';

const LONG_HOLES = toHoles(
  [toList(1, [`Hold it under running water ${LONG}`, 'Wait']), toField(2, [`Later than ${LONG}`])],
  `<p>Whoever finds somebody with a burn does the following ${LONG}: <object class="ql-hole" num="1"></object>. Then cover
    it with <b>something clean</b> that does not stick, and call for help <object class="ql-hole" num="2"></object></p>`,
);

/**
 * The ids are positions in the joined list, with the right answers first, so the ids in
 * correctResponse are simply 0 up to their number. Two right and two wrong answers get ids 0 to 3,
 * of which 0 and 1 are correct. Joining them in another order would mark the wrong choices.
 */
const toChoice = (cardinality: 'single' | 'multiple', prompt: string, right: string[], wrong: string[]) =>
  `<assessmentItem identifier="choice">
    <responseDeclaration cardinality="${cardinality}">
      <correctResponse>${right.map((_, id) => `<value>${id}</value>`).join('')}</correctResponse>
    </responseDeclaration>
    <itemBody><choiceInteraction><prompt>${prompt}</prompt>
      ${[...right, ...wrong].map((label, id) => `<simpleChoice identifier="${id}"><![CDATA[${label}]]></simpleChoice>`).join('')}
    </choiceInteraction></itemBody>
  </assessmentItem>`;

/**
 * Some choices are looked up in LABELS by name, so a key renamed there has to be renamed here too.
 */
const ITEMS: Record<string, Item> = {
  'One choice': {
    Player: Qcm,
    qti: toChoice(
      'single',
      'How much is left of a cake after three quarters?',
      [toFormula(String.raw`\frac{1}{4}`)],
      [toFormula(String.raw`\frac{3}{4}`), 'Nothing'],
    ),
  },
  'Several choices': {
    Player: Qcm,
    qti: toChoice(
      'multiple',
      'What do you need for a cut?',
      [LABELS['a picture with words'] ?? '', 'Gloves'],
      [LABELS['a picture'] ?? '', `Sugar, ${LONG}`],
    ),
  },
  Holes: { Player: Holes, qti: HOLES },
  'Long holes': { Player: Holes, qti: LONG_HOLES },
};

const DISPLAYS: Record<string, ItemDisplay> = {
  Answering: {},
  Corrected: { correction: true, history: true },
};

/** Each player, as a session shows it. */
function Players() {
  const [name, setName] = useState('Holes');
  const [displayName, setDisplayName] = useState('Answering');
  // Keeps the markup beside its parsed content, which tells whether the content belongs to the
  // item chosen now.
  const [read, setRead] = useState<{ qti: string; content: ParseRecord }>();
  const [correction, setCorrection] = useState<CorrectionRecord>();
  const { Player, qti } = ITEMS[name] ?? { qti: '' };

  // Parsing is asynchronous, so for a while after a change read still holds the former item. The
  // comparison of qti below shows no player in that time, rather than a new player with old
  // content.
  useEffect(() => {
    gettingQtiInformation(qti).then((content) => setRead({ qti, content }));
  }, [qti]);

  // The key mounts a new player for each item. Without it, going from Holes to Long holes would
  // keep the same component and its answers. Changing the display leaves the key alone, so the
  // player stays mounted and receives new props. The score is that of the latest onCorrect call.
  return (
    <>
      <View style={styles.choices}>
        {Object.keys(ITEMS).map((key) => (
          <Choice key={key} label={key} isChosen={key === name} onPress={() => setName(key)} />
        ))}
        {Object.keys(DISPLAYS).map((key) => (
          <Choice key={key} label={key} isChosen={key === displayName} onPress={() => setDisplayName(key)} />
        ))}
      </View>
      <View role="group" aria-label="The item" style={styles.card}>
        {Player && read?.qti === qti && (
          <Player
            key={name}
            content={read.content}
            contentIndex={0}
            display={DISPLAYS[displayName] ?? {}}
            onCorrect={setCorrection}
          />
        )}
      </View>
      <TRStyledText type="s" testID="score">
        {`Score: ${correction?.score ?? 'none'}`}
      </TRStyledText>
    </>
  );
}

const group: StoryGroup = {
  name: 'Memorisation items',
  // WithFont is a function declaration further down, and is hoisted, so it can be used here.
  decorate: (children) => <WithFont>{children}</WithFont>,
  variants: [
    { name: 'players', render: Players },
    { name: 'texts', render: Texts },
    { name: 'labels', render: Labels },
    { name: 'the longest formula', render: LongestFormula },
  ],
};

/** The sessions have a font of their own. */
function WithFont({ children }: { children: ReactNode }) {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    loadFont(OPEN_SANS).then(() => setReady(true));
  }, []);
  // Until the font is there this yields false, which React draws as nothing. The children mount
  // afterwards, so their first layout already has the right font.
  return isReady && children;
}

export default group;

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { padding: 8, borderWidth: 1, borderColor: defaultColors.foundations.outlineCards },
  row: { width: '50%' },
});

/*
 * Builds two small QTI documents as strings, has them parsed, and shows the result in the matching
 * and the open-text player. Both variants go through the same session, which gets a document and a
 * function that draws its player. The session waits for the parsed content and the font, draws the
 * player, and writes the scores it reports below it. Two buttons change the display flags the
 * player gets.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import type { StoryGroup } from '@/playground/types';
import { Matching } from '@/screens/Domoscio/players/matching/Matching';
import { OpenText } from '@/screens/Domoscio/players/openText/OpenText';
import { gettingQtiInformation } from '@/screens/Domoscio/toolkit/qti';
import type { CorrectionRecord, ItemDisplay, PlayerProps } from '@/screens/Domoscio/toolkit/types';
import { loadFont, OPEN_SANS } from '@/services/fonts/fonts';

const LONG =
  'Lay the person down, raise both legs, keep them warm, talk to them all the time, and let nobody give them anything to drink';

/**
 * The order counts: flattened, pair n gives the choices 2n and 2n + 1. Some texts carry markup and
 * others none, so the player meets both.
 */
const PAIRS = [
  ['Burn', 'Cool water'],
  ['Cut', '<p>Plaster</p>'],
  ['Sprain', 'Ice pack'],
  [`<p>${LONG}</p>`, `<p>Shock: ${LONG}</p>`],
];

/**
 * Pair 1 becomes the value [2,3], and the flattened labels 2 and 3 are "Cut" and "Plaster". CDATA
 * keeps tags inside a label from being read as elements of the document.
 */
const MATCHING = `<assessmentItem identifier="associate" concept="Wounds">
  <responseDeclaration><correctResponse>
    ${PAIRS.map((_, index) => `<value fixedValue="0">[${2 * index},${2 * index + 1}]</value>`).join('')}
  </correctResponse></responseDeclaration>
  <itemBody><associateInteraction><prompt><![CDATA[<p>What helps?</p>]]></prompt>
    ${PAIRS.flat()
      .map((label, id) => `<simpleAssociableChoice identifier="${id}"><![CDATA[${label}]]></simpleAssociableChoice>`)
      .join('')}
  </associateInteraction></itemBody>
</assessmentItem>`;

const OPEN_TEXT = `<assessmentItem identifier="open_text">
  <itemBody><prompt>How long do you cool a burn?</prompt></itemBody>
  <responseCondition><responseIf><setOutcomeValue>
    <baseValue><![CDATA[<b>Twenty minutes</b>]]></baseValue>
  </setOutcomeValue></responseIf></responseCondition>
</assessmentItem>`;

/**
 * The space at the end matters, as the name of the session is appended: "Answers of pairs".
 */
const DISPLAYS: [string, ItemDisplay][] = [
  ['Answers of ', { correction: true, history: true }],
  ['Correction of ', { correction: false, history: true }],
];

interface SessionProps {
  name: string;
  qti: string;
  draw: (props: PlayerProps<never>) => React.ReactNode;
}

/** Tells what a player reports, and shows it as after "Submit". */
function Session({ name, qti, draw }: SessionProps) {
  const [content, setContent] = useState<PlayerProps['content']>();
  // Neither flag is set until one of the two buttons is pressed.
  const [display, setDisplay] = useState<ItemDisplay>({});
  const [scores, setScores] = useState<CorrectionRecord['score'][]>([]);
  // Content is set when both promises are fulfilled, so the player isn't measured or drawn with
  // another font first. The font's result is ignored.
  useEffect(() => {
    Promise.all([gettingQtiInformation(qti), loadFont(OPEN_SANS)]).then(([read]) => setContent(read));
  }, [qti]);
  // Has to stay below the hooks, which React needs in the same order on each render.
  if (!content) return null;
  return (
    <View style={styles.session}>
      {draw({ content, contentIndex: 0, display, onCorrect: ({ score }) => setScores([...scores, score]) })}
      <TRStyledText testID={`${name}-scores`}>{scores.join(' ')}</TRStyledText>
      {DISPLAYS.map(([text, next]) => (
        <TRButton key={text} text={text + name} onPress={() => setDisplay(next)} />
      ))}
    </View>
  );
}

const group: StoryGroup = {
  name: 'Memorisation: pairs and open text',
  variants: [
    { name: 'pairs', render: () => <Session name="pairs" qti={MATCHING} draw={(props) => <Matching {...props} />} /> },
    { name: 'text', render: () => <Session name="text" qti={OPEN_TEXT} draw={(props) => <OpenText {...props} />} /> },
  ],
};

export default group;

const styles = StyleSheet.create({ session: { gap: 16 } });

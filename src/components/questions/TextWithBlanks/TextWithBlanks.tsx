import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { containsRTLChars, isRTLMode } from '@/i18n/direction';
import { LeftToRight } from '@/platform/textFields';
import { Metrics } from '@/theme/Metrics';
import { nameBlank } from './nameBlank';

interface TextWithBlanksProps {
  /** HTML. A blank stands between each two. */
  pieces: readonly string[];
  /** Otherwise words without tags are large and bold. */
  isPlain?: boolean;
  /** The name tells screen readers where the blank stands. */
  drawBlank: (blank: number, name: string) => ReactNode;
  /** Stands behind the last piece. */
  children?: ReactNode;
}

interface PieceProps {
  html: string;
  isPlain: boolean;
  isFromLeft: boolean;
}

const FROM_LEFT = { textAlign: 'left' } as const;

/** A component of its own: what is typed into the blanks does not draw it again. */
const Piece = ({ html, isPlain, isFromLeft }: PieceProps) => (
  <>{TextFormatter.renderQuestionBit(html, false, isPlain, isFromLeft ? FROM_LEFT : undefined)}</>
);

/** A text whose blanks stand in its lines. */
export function TextWithBlanks({ pieces, isPlain = false, drawBlank, children }: TextWithBlanksProps) {
  const isFromLeft = isRTLMode() && !containsRTLChars(pieces.join(''));
  const Box = isFromLeft ? LeftToRight : View;
  return (
    <Box style={styles.text}>
      {pieces.map((html, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: A piece is known by its position.
        <Fragment key={index}>
          <Piece html={html} isPlain={isPlain} isFromLeft={isFromLeft} />
          {index < pieces.length - 1 && drawBlank(index, nameBlank(html, pieces[index + 1]))}
        </Fragment>
      ))}
      {children}
    </Box>
  );
}

const styles = StyleSheet.create({
  text: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', rowGap: Metrics.GRIDx1 },
});

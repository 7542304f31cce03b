import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { nameBlank } from '@/components/questions/TextWithBlanks/nameBlank';
import type { HtmlNode, TagProps } from '@/components/richText/html/types';
import { containsRTLChars, isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { LeftToRight } from '@/platform/textFields';
import { defaultColors } from '@/theme/colors';
import { HtmlToNativeViews } from '../../content/HtmlToNativeViews';
import { katexRenderer } from '../../content/katexRenderer';
import { PinchableImage } from '../../content/PinchableImage';
import { speakContent } from '../../content/speakContent';
import { HoleInput } from './HoleInput';
import { HoleSelect } from './HoleSelect';
import { HolesContext, type HolesValues } from './HolesContext';

interface HoleFieldsProps extends HolesValues {
  html: string;
}

/** The text, with its holes in the line. */
export function HoleFields({ html, ...values }: HoleFieldsProps) {
  const Box = isRTLMode() && !containsRTLChars(speakContent(html)) ? LeftToRight : View;
  return (
    <HolesContext value={values}>
      <Box>
        <HtmlToNativeViews
          html={html}
          customRenderer={RENDERERS}
          tagsStyles={TAG_STYLES}
          containerStyle={styles.text}
        />
      </Box>
    </HolesContext>
  );
}

type Sibling = HtmlNode['previousSibling'];

const readText = (node: Sibling): string => {
  if (!node) return '';
  if ('data' in node) return node.data;
  if ('attribs' in node && node.attribs['data-value']) return node.attribs['data-value'];
  return 'children' in node ? node.children.map(readText).join('') : '';
};

function Hole({ node }: Pick<TagProps, 'node'>) {
  const values = useContext(HolesContext);
  const number = Number.parseInt(node.attribs.num ?? '', 10);
  const hole = values?.holes.find(({ num }) => Number.parseInt(num, 10) === number);
  if (node.attribs.class !== 'ql-hole' || !values || !hole) return null;

  const { display, focusedIndex, inputCallback, selectCallback, storeSelectAnswer, onPressTooltip } = values;
  const { 'data-tooltip': tip, 'data-ending': ending } = node.attribs;
  const shared = {
    display,
    cibling: number,
    label: nameBlank(readText(node.previousSibling), readText(node.nextSibling)),
  };
  return (
    <View style={styles.hole}>
      {hole.type === 'single' ? (
        <HoleInput hole={hole} focusedIndex={focusedIndex} callback={inputCallback} {...shared} />
      ) : (
        <HoleSelect hole={hole} callback={selectCallback} storeSelectAnswer={storeSelectAnswer} {...shared} />
      )}
      {tip && (
        <TRTouchableOpacity
          role="button"
          aria-label={t('informations')}
          onPress={() => onPressTooltip(tip)}
          testID="hole-tooltip"
        >
          <TRIcon name="fa-solid fa-circle-info" size={14} color={defaultColors.grey.medium} />
        </TRTouchableOpacity>
      )}
      {ending && (
        <TRStyledText isDomoscio style={TEXT}>
          {ending}
        </TRStyledText>
      )}
    </View>
  );
}

/** Its room is there before the picture is, or the holes would move. */
const Picture = ({ node: { attribs } }: Pick<TagProps, 'node'>) => (
  <PinchableImage imageUrl={attribs.src} label={attribs.alt} additionalOptions={BESIDE_TEXT} />
);

const BESIDE_TEXT = { hasImageInHtml: true, hasTextInHtml: true, isPropositionLayout: false, isFullWidth: true };

const RENDERERS = { ...katexRenderer(), div: Hole, img: Picture };

const TEXT = { fontSize: 15, color: '#103F4B', textAlign: 'center' } as const;
const TAG_STYLES = { p: TEXT, span: TEXT };

const styles = StyleSheet.create({
  text: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 5 },
  hole: { flexDirection: 'row', alignItems: 'center', gap: 5, maxWidth: '100%' },
});

import type { CSSPropertyNameList } from '@native-html/render';
import { useState } from 'react';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { HtmlEngine } from '../HtmlEngine';
import type { FontStyle, HtmlNode, TagRenderer } from '../types';
import { AttachedFile } from './AttachedFile';
import { Film } from './Film';
import { Frame } from './Frame';
import { OptionsContext } from './options';
import { Picture } from './Picture';
import { ATTACHED_FILE, rewriteNode } from './rewriteNode';
import { Superscript } from './Superscript';
import { getClassStyles, getTagStyles } from './styles';

export interface RichTextProps {
  html: string;
  /** The width that the text has. By default that of a page in the current orientation. */
  mediaMaxWidth?: number;
  /** Properties that count for nothing where the text sets them. */
  ignoredStyles?: CSSPropertyNameList;
  /** Takes the address of a pressed link, which otherwise opens. */
  onLinkPress?: (address: string) => void;
  /** Hears the address of every link, in their order, once the text has been read. */
  getLink?: (address: string) => void;
  /** The screen alone limits the width of pictures. */
  isQuizStep?: boolean;
  linkStyle?: FontStyle;
  /** Leaves out the pages that the text embeds. */
  hidesFrames?: boolean;
  /** For owners that say the text themselves. */
  disableTextAccessibility?: boolean;
  /** Gives pictures the height that keeps their proportions. */
  shouldAdjustImages?: boolean;
  /** Opens a pressed picture on a screen of its own. */
  shouldNavigateToImageOnPress?: boolean;
  /** Otherwise films show a still picture until they are played. */
  shouldLoadOnMount?: boolean;
  /** Draws links in the company's colour. */
  usePrimaryColorLink?: boolean;
}

const RENDERERS: Record<string, TagRenderer> = {
  [ATTACHED_FILE]: AttachedFile,
  iframe: Frame,
  img: Picture,
  sup: Superscript,
  video: Film,
};
const BLOCKS = [
  ...[ATTACHED_FILE, 'iframe', 'input', 'video'],
  // The engine would leave out what these hold.
  ...['caption', 'details', 'fieldset', 'form', 'legend', 'summary'],
];
const IGNORED_TAGS = ['title', 'emoticon', 'meta'];
const IGNORED_WITH_FRAMES = [...IGNORED_TAGS, 'iframe'];
const IGNORED_STYLES: CSSPropertyNameList = ['textDecorationColor'];

const findLinks = ({ name, attribs, children }: HtmlNode): string[] => [
  ...((name === 'a' || name === ATTACHED_FILE) && attribs.href ? [attribs.href] : []),
  ...children.flatMap((child) => ('attribs' in child ? findLinks(child) : [])),
];

/** Texts that were written with the platform's editor. */
export function RichText({
  html,
  mediaMaxWidth,
  baseStyle,
  ignoredStyles = IGNORED_STYLES,
  onLinkPress = LinkingService.openUrl,
  getLink,
  isQuizStep = false,
  linkStyle,
  hidesFrames = false,
  disableTextAccessibility,
  shouldAdjustImages = false,
  shouldNavigateToImageOnPress = false,
  shouldLoadOnMount = false,
  usePrimaryColorLink = true,
}: RichTextProps & { baseStyle: FontStyle }) {
  const orientation = useScreenOrientation();
  const width = mediaMaxWidth ?? Metrics.getMediaMaxWidth(orientation) - 2 * Metrics.PAGE_PADDING;

  const faces = useFontStyles();
  const { primary } = useCustomizationColors();
  const color = usePrimaryColorLink ? primary : defaultColors.foundations.miscellaneous.clickableMention;
  // The engine works them all out anew whenever they change.
  const [tagStyles] = useState(() => getTagStyles(faces, { color, ...linkStyle }));
  const [classStyles] = useState(() => getClassStyles(faces));

  return (
    <OptionsContext
      value={{ width, isQuizStep, shouldAdjustImages, shouldNavigateToImageOnPress, shouldLoadOnMount, onLinkPress }}
    >
      <HtmlEngine
        html={html}
        baseStyle={baseStyle}
        tagStyles={tagStyles}
        classStyles={classStyles}
        ignoredStyles={ignoredStyles}
        ignoredTags={hidesFrames ? IGNORED_WITH_FRAMES : IGNORED_TAGS}
        blocks={BLOCKS}
        renderers={RENDERERS}
        rewriteNode={rewriteNode}
        onRead={(root) => {
          for (const address of findLinks(root)) getLink?.(address);
        }}
        onLinkPress={onLinkPress}
        isHiddenFromReaders={disableTextAccessibility}
      />
    </OptionsContext>
  );
}

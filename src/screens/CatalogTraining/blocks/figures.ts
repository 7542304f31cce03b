import type { DimensionValue } from 'react-native';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import type { TrainingHeading } from '@/modules/catalogTraining/types';
import type { IconName } from '@/theme/icons/names';

export type FigureTexts = Pick<
  TrainingHeading,
  'nbRegisteredText' | 'durationText' | 'nbCommentsText' | 'hasCertificate'
> & { deadline?: string | null };

interface Figure {
  kind: 'deadline' | 'participants' | 'duration' | 'comments' | 'certificate';
  iconName: IconName;
  text: string;
}

export interface PlacedFigure extends Figure {
  width: DimensionValue;
  numberOfLines: number;
}

const { displayRegisteredUsersNumber, displayComments } = WhiteLabelConfig.modules.training;

function getFigures({ deadline, hasCertificate, ...texts }: FigureTexts): Figure[] {
  const figures: (Figure | false)[] = [
    Boolean(deadline) && {
      kind: 'deadline',
      iconName: 'fa-solid fa-hourglass-half',
      text: t('deadline_with_time', { deadline }),
    },
    displayRegisteredUsersNumber && {
      kind: 'participants',
      iconName: 'fa-solid fa-user',
      text: texts.nbRegisteredText,
    },
    { kind: 'duration', iconName: 'fa-solid fa-clock-five', text: texts.durationText },
    displayComments && { kind: 'comments', iconName: 'fa-solid fa-message-lines', text: texts.nbCommentsText },
    hasCertificate && { kind: 'certificate', iconName: 'fa-solid fa-medal', text: t('certificate') },
  ];
  return figures.filter((figure) => figure !== false);
}

/** Percent. Two of five stand in the first line of a phone. */
const WIDTHS_OF_FIVE = { deadline: 50, participants: 50, duration: 30, comments: 35, certificate: 30 };

function getWidth(kind: Figure['kind'], count: number, isTablet: boolean): number {
  if (isTablet || count < 4) return 100 / count;
  return count === 4 ? 50 : WIDTHS_OF_FIVE[kind];
}

/** The narrower a figure is, the more lines its text may take. */
function getNumberOfLines(kind: Figure['kind'], count: number, isTablet: boolean): number {
  if (isTablet) return count === 5 ? 2 : 1;
  if (kind === 'participants') return 1;
  return count >= (kind === 'deadline' ? 4 : 5) ? 2 : 1;
}

/** Side by side on tablets. On phones more than three stand in two lines. */
export function placeFigures(texts: FigureTexts, isTablet: boolean): PlacedFigure[] {
  const figures = getFigures(texts);
  return figures.map((figure) => ({
    ...figure,
    width: `${getWidth(figure.kind, figures.length, isTablet)}%`,
    numberOfLines: getNumberOfLines(figure.kind, figures.length, isTablet),
  }));
}

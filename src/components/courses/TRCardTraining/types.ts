import type { CardLayout } from './layouts';

/** A course or a learning path as a card shows it. */
export interface TrainingCardRecord {
  id: number;
  title: string;
  /** Address of the picture. */
  image?: string;
  /** The kind of course in the user's language. */
  type?: string;
  /** Written out. Whatever does not begin with a number is no duration. */
  educationalTime?: string;
  /** Percent, as is the score. */
  progress?: number | null;
  score?: number | null;
  isRecommended?: boolean;
  isFavorite?: boolean;
  /** Locked: the card cannot be pressed. */
  disabled?: boolean;
  /** Those of a learning path. */
  trainings?: readonly unknown[];
}

/** What each part of a card draws from. */
export interface CardPartProps {
  training: TrainingCardRecord;
  layout: CardLayout;
  /** Begins the part's own. */
  testID: string;
}

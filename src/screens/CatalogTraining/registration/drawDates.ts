import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';

/** The second of the two dates stands on a line of its own, which begins with the blank between them. */
export const drawDates = (dates: string) => TextFormatter.formatMediumText(dates.replace('\n ', '\n'));

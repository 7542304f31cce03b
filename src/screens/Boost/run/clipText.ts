import clip from 'text-clipper';
import { getErrorMessage } from '@/utils/errors';

interface ClipOptions {
  /** The text is HTML. What comes back stands in an `html` tag. */
  html?: boolean;
  maxLines?: number;
  /** Tags that are left out. */
  stripTags?: string[];
}

/** So many characters of a text. A cut shows as "…"; where nothing is lost, the text stays the same. */
export function clipText(
  text: string | null | undefined,
  maxLength: number | undefined,
  { html = false, maxLines, stripTags }: ClipOptions = {},
): string {
  if (!text || !maxLength) return text ?? '';
  const whole = html ? `<html>${text}</html>` : text;
  try {
    return html ? clip(whole, maxLength, { html, maxLines, stripTags }) : clip(whole, maxLength, { maxLines });
  } catch (error) {
    console.warn('Error in clipText', getErrorMessage(error));
    return whole;
  }
}

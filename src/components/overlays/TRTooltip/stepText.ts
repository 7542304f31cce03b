import { isObject } from '@/utils/records';

interface StepText {
  title: string;
  description: string;
}

/** Tour steps have one text. This is how the app's hold two. */
export const writeStepText = ({ title, description }: StepText): string => JSON.stringify({ title, description });

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Any other text is a description without a title. */
export function readStepText(text: string): StepText {
  const record = parse(text);
  if (!isObject(record) || !('title' in record) || !('description' in record)) return { title: '', description: text };
  return { title: String(record.title), description: String(record.description) };
}

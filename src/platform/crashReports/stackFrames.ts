interface StackFrame {
  function: string;
  filename: string;
  lineno: number;
  colno: number;
  in_app: boolean;
}

const LINE_FORMS = [/^\s*at (?:(?:async )?(.*?) \()?(\S+?):(\d+):(\d+)\)?$/, /^(.*?)@(\S+?):(\d+):(\d+)$/];
const MOST_FRAMES = 50;

function toFrame(line: string): StackFrame[] {
  const parts = LINE_FORMS.map((form) => form.exec(line)).find(Boolean);
  if (!parts) return [];
  const [, name, filename = '', lineno, colno] = parts;
  return [{ function: name || '?', filename, lineno: Number(lineno), colno: Number(colno), in_app: true }];
}

/** The calls that an error's stack names, the latest one last. */
export const toStackFrames = (stack: string): StackFrame[] =>
  stack.split('\n').flatMap(toFrame).slice(0, MOST_FRAMES).reverse();

/** What some browsers that can run the app still know only by their own name. */
const OWN_NAMES = new Map([
  ['backdropFilter', 'WebkitBackdropFilter'],
  ['boxDecorationBreak', 'WebkitBoxDecorationBreak'],
  ['maskImage', 'WebkitMaskImage'],
  ['textSizeAdjust', 'WebkitTextSizeAdjust'],
  ['userSelect', 'WebkitUserSelect'],
]);

type Style = Record<string, unknown>;

/**
 * The toolkit's own one knows browsers of ten years ago. Only style sheets come here: a plain object that is a style has to
 * use a browser's own name itself.
 */
export default function prefixStyles(style: Style): Style {
  const prefixed: Style = {};
  for (const [name, value] of Object.entries(style)) {
    const ownName = OWN_NAMES.get(name);
    if (ownName) prefixed[ownName] = value;
    prefixed[name] = value;
  }
  return prefixed;
}

import { WINDOWS_CHARACTERS } from './decodeText';

/** Their characters follow one another from U+00A0 on. */
const LATIN_NAMES = `
nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro
para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil Egrave
Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave Uacute Ucirc
Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml igrave iacute icirc
iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute thorn yuml`;

/** Each with its character behind it. */
const OTHER_NAMES = `
amp& AMP& lt< LT< gt> GT> quot" QUOT" apos' ast* bsol\\ colon: comma, commat@ dollar$ equals= excl! grave\` Hat^ lbrace{
lbrack[ lcub{ lowbar_ lpar( lsqb[ num# percnt% period. plus+ quest? rbrace} rbrack] rcub} rpar) rsqb] semi; sol/ verbar|
vert| OEligŒ oeligœ ScaronŠ scaronš YumlŸ fnofƒ circˆ tilde˜ AlphaΑ BetaΒ GammaΓ DeltaΔ EpsilonΕ ZetaΖ EtaΗ ThetaΘ IotaΙ
KappaΚ LambdaΛ MuΜ NuΝ XiΞ OmicronΟ PiΠ RhoΡ SigmaΣ TauΤ UpsilonΥ PhiΦ ChiΧ PsiΨ OmegaΩ alphaα betaβ gammaγ deltaδ
epsilonε zetaζ etaη thetaθ iotaι kappaκ lambdaλ muμ nuν xiξ omicronο piπ rhoρ sigmafς sigmaσ tauτ upsilonυ phiφ chiχ
psiψ omegaω thetasymϑ upsihϒ pivϖ ensp\u2002 emsp\u2003 thinsp\u2009 zwnj\u200c zwj\u200d lrm\u200e rlm\u200f ndash–
mdash— lsquo‘ rsquo’ sbquo‚ ldquo“ rdquo” bdquo„ dagger† Dagger‡ bull• hellip… permil‰ prime′ Prime″ lsaquo‹ rsaquo›
oline‾ frasl⁄ euro€ imageℑ weierp℘ realℜ trade™ alefsymℵ larr← uarr↑ rarr→ darr↓ harr↔ crarr↵ lArr⇐ uArr⇑ rArr⇒ dArr⇓
hArr⇔ forall∀ part∂ exist∃ empty∅ nabla∇ isin∈ notin∉ ni∋ prod∏ sum∑ minus− lowast∗ radic√ prop∝ infin∞ ang∠ and∧ or∨
cap∩ cup∪ int∫ there4∴ sim∼ cong≅ asymp≈ ne≠ equiv≡ le≤ ge≥ sub⊂ sup⊃ nsub⊄ sube⊆ supe⊇ oplus⊕ otimes⊗ perp⊥ sdot⋅
lceil⌈ rceil⌉ lfloor⌊ rfloor⌋ lang⟨ rang⟩ loz◊ spades♠ clubs♣ hearts♥ diams♦`;

const REFERENCE = /&(?:#(x[\da-f]+|\d+);?|([a-z][a-z\d]*);)/gi;

// Some of the characters are spaces themselves.
const split = (names: string): string[] => names.trim().split(/[ \n]/);

const characters = new Map([
  ...split(LATIN_NAMES).map((name, index) => [name, String.fromCharCode(0xa0 + index)] as const),
  ...split(OTHER_NAMES).map((entry) => [entry.slice(0, -1), entry.slice(-1)] as const),
]);

function decodeNumber(digits: string): string {
  const code = Number(digits.replace(/^x/i, '0x'));
  const isCharacter = code > 0 && code <= 0x10ffff && (code < 0xd800 || code > 0xdfff);
  return WINDOWS_CHARACTERS[code - 128] ?? (isCharacter ? String.fromCodePoint(code) : '\ufffd');
}

/**
 * Writes the character in the place of each HTML character reference: of all numbers, and of the names that editors
 * and servers write. It goes over the text once, so an escaped reference becomes a reference.
 */
export const decodeReferences = (text: string): string =>
  text.replace(REFERENCE, (reference, digits?: string, name = '') =>
    digits ? decodeNumber(digits) : (characters.get(name) ?? reference),
  );

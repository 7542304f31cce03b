import { XMLParser, XMLValidator } from 'fast-xml-parser';
import { getErrorMessage } from '@/utils/errors';
import type { ItemNode, ParseRecord } from './items';

const ROOT = 'assessmentItem';

const parser = new XMLParser({
  ignoreAttributes: false,
  attributesGroupName: '$',
  attributeNamePrefix: '',
  textNodeName: '_',
  // "01" is not "1".
  parseTagValue: false,
  parseAttributeValue: false,
  // Also letters that are written as their numbers.
  htmlEntities: true,
  ignoreDeclaration: true,
  ignorePiTags: true,
  isArray: (name, _path, _isLeaf, isAttribute) => !isAttribute && name !== ROOT,
});

/** Reads the XML of a question. It never fails, it tells. */
export async function gettingQtiInformation(qti: string): Promise<ParseRecord> {
  try {
    // The parser itself makes something of any text.
    const validity = XMLValidator.validate(qti);
    if (validity !== true) throw new Error(validity.err.msg);
    const document: { [ROOT]?: ItemNode } = parser.parse(qti);
    return { error: false, assessmentItem: document[ROOT] };
  } catch (error) {
    const message = getErrorMessage(error);
    console.debug('Error in getting contentQti', message);
    return { error: true, message };
  }
}

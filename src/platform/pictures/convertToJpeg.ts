import { saveAsJpeg } from './saveAsJpeg';
import type { ConvertToJpeg } from './types';

export const convertToJpeg: ConvertToJpeg = (uri) => saveAsJpeg(uri);

const DOT = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

/** As a device hands it over. */
export const PHOTO = { name: 'me.png', mimeType: 'image/png', buffer: Buffer.from(DOT, 'base64') };

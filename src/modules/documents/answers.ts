/** What the document store has made of a file, or is still making. */
export interface BoxCopyAnswer {
  representation?: 'pdf' | 'jpg' | 'extracted_text';
  /** Of pictures. */
  properties?: { dimensions?: string };
  status?: { state?: 'success' | 'pending' | 'error' };
  content?: { url_template?: string };
}

/** The fields that were asked for. A refusal has none of them. */
export interface BoxFileAnswer {
  extension?: string;
  authenticated_download_url?: string;
  representations?: { entries?: BoxCopyAnswer[] };
  expiring_embed_link?: { url?: string };
}

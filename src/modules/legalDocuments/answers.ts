// What the platform tells of the learner's legal documents. The local platform answers by the same types, so this file
// imports nothing that runs.

type Text = string | null;

export interface LegalDocumentAnswer {
  id: number | string;
  type?: Text;
  trainingTitle?: Text;
  trainingPathTitle?: Text;
  sendingDate?: Text;
}

interface NamedAnswer {
  id: number | string;
  name: string;
}

export interface LegalDocumentsAnswer {
  data?: LegalDocumentAnswer[] | null;
  metadata?: {
    /** Absent behind the last page. */
    next_cursor?: Text;
    /** Of all pages. */
    items_number?: number | null;
  } | null;
  /** What there are documents of. */
  filters?: {
    trainings?: { id: number | string; title: string }[];
    path?: NamedAnswer[];
    types?: NamedAnswer[];
  } | null;
}

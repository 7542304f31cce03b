/** A file that has arrived. Until it becomes a lasting one, the platform keeps it for its sender alone. */
export interface ArrivedFileAnswer {
  url?: string | null;
  filename?: string | null;
}

export interface LastingFileAnswer {
  url?: string | null;
  id?: number | null;
}

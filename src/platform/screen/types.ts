export interface Screen {
  /** In points, with everything that the system draws over it. A keyboard does not change it. */
  getSize(): { width: number; height: number };
}

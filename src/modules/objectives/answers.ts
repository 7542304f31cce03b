type Text = string | null;

/** A goal, as the lists of goals and the home screen receive it. */
export interface ObjectiveAnswer {
  objectiveId: number | string;
  objectiveTitle: string;
  objectiveImgUrl?: Text;
  objectiveStartDate?: Text;
  objectiveEndDate?: Text;
  /** In percent. */
  objectiveProgress: number;
  objectivePoints?: number | null;
  /** Whether it gives points. */
  objectiveGamification?: boolean | number | null;
  /** What has to be done: "finished", "timespent_real", and others. */
  rule?: Text;
  objectiveUserId?: number | string | null;
}

// What the platform tells of the skills that somebody was assessed on. The local platform answers by the same types.

type Text = string | null;

export interface AssessmentAnswer {
  id: number | string;
  comment?: Text;
  createddate?: Text;
  assessorFirstName?: Text;
  assessorLastName?: Text;
  assessorDisplayName?: Text;
  criteriaTitle?: Text;
  assessorImgUrl?: Text;
  assessorImgUrlTablet?: Text;
}

export interface SkillAnswer {
  id: number | string;
  title?: Text;
  description?: Text;
  nbAssessments?: number | null;
  lastAssessment?: AssessmentAnswer | null;
}

export interface PageAnswer<Item> {
  metadata?: {
    /** Empty behind the last page. */
    next_cursor?: Text;
    /** Of all pages. */
    items_number?: number | null;
  } | null;
  data?: Item[] | null;
}

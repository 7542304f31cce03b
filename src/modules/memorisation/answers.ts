/** An identifier of the partner, kept as it comes. */
export type PartnerId = number | string;

/** Something that the learner is asked again, with the day on which it is due. */
export interface ReviewRecord {
  id: PartnerId;
  content_id: PartnerId;
  /** "ContentAction" is a challenge, "ContentEvaluation" a scored question. */
  content_type: string;
  content_uid?: string;
  content_url?: string;
  knowledge_node_id: PartnerId;
  /** The question, as XML. */
  qti?: string | null;
  /** "accepted" is a challenge that the learner is working on. */
  status?: string;
  student_uid?: string;
  /** Due now. */
  pending?: boolean;
  objective_ids?: PartnerId[];
  /** ISO text in UTC. */
  next_review_at?: string | null;
}

export interface LearningSessionAnswer {
  id: PartnerId;
}

export interface SkillLevel {
  memory_level: number;
}

/** By the skills' identifiers. */
export type LevelsBySkill = Record<string, SkillLevel>;

export interface MemoryLevelsAnswer {
  levels: LevelsBySkill;
}

export interface SkillAnswer extends SkillLevel {
  name: string;
  active: boolean;
}

export interface ObjectiveAnswer {
  name: string;
  /** Under active memorisation. */
  active: boolean;
  created_at?: string | null;
  subscription_date?: string | null;
  /** By the skills' identifiers. */
  knowledge_nodes?: Record<string, SkillAnswer> | null;
}

export interface ProgressionAnswer {
  /** By their identifiers. */
  objectives?: Record<string, ObjectiveAnswer>;
}

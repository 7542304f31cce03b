import type { ObjectiveAnswer, ReviewRecord } from '@/modules/memorisation/answers';
import type { NotificationAction } from '@/modules/notifications/answers';
import type { UpdatedUserAnswer } from '@/modules/profile/answers';
import type { ResourceContentAnswer } from '@/modules/resources/answers';
import type { StepContentAnswer } from '@/modules/steps/answers';
import type { RankingAnswer, StepAnswer } from '@/modules/trainings/answers';
import type { NO_CUSTOMIZATION } from './customization';
import type { DOCUMENT_TYPES } from './documentTypes';

export interface DemoData {
  companies: Company[];
}

/** Each family of servers has companies of its own. */
export type ServerFamily = 'aws' | 'ovh';

export interface Company {
  /** Names the company in addresses and requests. */
  subdomain: string;
  name: string;
  /** First label of the company's host, where the subdomain is none. */
  host?: string;
  /** Some servers give numbers as texts. */
  id: number | string;
  family: ServerFamily;
  loginMethods: string[];
  /** Organisations that send people of their own, by the name that follows the company's. */
  partners: Record<string, number>;
  /** By section and key. */
  settings: Record<string, Record<string, unknown>>;
  /** Values of the features that are switched on, null for the others. */
  flags: Record<string, unknown>;
  customization: Customization;
  signUpFields: CustomField[];
  /** What the company wants to know of everybody who has an account. */
  accountFields: CustomField[];
  courses: Course[];
  categories: Category[];
  labels: Labels;
  paths: Path[];
  comments: StepComment[];
  boards: Board[];
  talks: Talk[];
  library: Library;
  news?: News[];
  objectives?: Objective[];
  /** The lowest first. */
  levels?: Level[];
  notifications: Notification[];
  users: User[];
}

/** What somebody finds behind the bell. */
export interface Notification {
  id: number;
  /** Its kind, by a number that the app knows. */
  definition: number;
  /** The user whom it is for. A request is for all who may answer it. */
  to?: number;
  /** HTML. */
  text: string;
  /** Path of a picture on this platform. */
  image?: string;
  /** By the clocks of this machine. */
  date: string;
  /** Ids of users. */
  readBy: number[];
  /** Ids of the courses that it reminds of. */
  courses?: number[];
  request?: AccessRequest;
}

export interface AccessRequest {
  /** Links and answers name it so. */
  id: number;
  /** Who asks, where it is about somebody. */
  userId?: number;
  courseId?: number;
  status: NotificationAction;
  /** Id of the user. */
  answeredBy?: number;
}

/** How the company brands the app. An address that begins with "/" is one of this platform. */
export type Customization = Record<keyof typeof NO_CUSTOMIZATION, string | boolean | null>;

export interface CustomField {
  customfieldId: number;
  /** The app knows no "upload". */
  customfieldType: 'short_text' | 'text_dropdown' | 'dropdown' | 'date' | 'upload';
  customfieldLabel: string;
  customfieldMandatory: boolean;
  customfieldchoices: {
    customfieldchoiceId: number;
    customfieldchoiceLabel: string;
    customfieldchoiceDisabled: boolean;
  }[];
}

interface Label {
  id: number;
  title: string;
}

/** Beside the categories, what courses are found by. */
export interface Labels {
  keywords: Label[];
  skills: Label[];
  /** That sessions are held in. */
  languages: Label[];
  /** Of users. The picture is a path on this platform. */
  groups: (Label & { image: string | null })[];
}

type CourseType = 'elearning' | 'physical' | 'blended' | 'remote' | 'physical_remote';

export interface Course {
  id: number;
  title: string;
  type: CourseType;
  /** Path of a picture on this platform. */
  image: string | null;
  /** The catalogue has it. There the first of the courses is the newest. */
  isOffered: boolean;
  isNew: boolean;
  recommended: boolean;
  /** In minutes. */
  duration: number | null;
  /** Those of all categories, main ones and others. */
  categories: number[];
  keywords: number[];
  /** Those that it teaches. */
  skills: number[];
  /** The groups that follow it. */
  groups: number[];
  /** In euros. */
  price: number | null;
  /** HTML, as is the objective. An address that begins with "/" is one of this platform. */
  description: string;
  objective: string;
  /** One step at a time, in their order. */
  isSequential: boolean;
  modules: Module[];
  designers: Designer[];
  /** Where the course is, if it is somebody else's. */
  external: { catalogue: string; url: string } | null;
  /** Name of the picture that crowns its end. */
  certificate: string | null;
  /** Questions that can be repeated once the course is done. */
  boostQuestions: Question[];
  ranking: RankingAnswer;
  evaluations?: Evaluation[];
  registration: Registration;
  presentation: Presentation;
  /** The newest first. */
  reviews: Review[];
}

/** How learners get into a course. */
export interface Registration {
  isOpen: boolean;
  needsApproval: boolean;
  /** Ids of the courses that have to be done before. */
  requires: number[];
  /** When it takes place as a whole, if learners have to choose. */
  periods: CoursePeriod[];
  groups: SessionGroup[];
}

export interface CoursePeriod {
  id: number;
  /** Days from today. */
  startsIn: number;
  endsIn: number;
}

/** Classroom sessions that people book together. */
export interface SessionGroup {
  id: number;
  title: string;
  seats: number;
  /** By people of other companies. */
  seatsTaken: number;
  sessions: number[];
}

/** What only the catalogue tells of a course. Addresses are paths on this platform. */
export interface Presentation {
  text?: string;
  banner?: string;
  /** A film's file, and a page that is shown within the text. */
  film?: string;
  page?: string;
  program?: { id: number; url: string };
  files?: { id: number; name: string; url: string }[];
  rules?: string;
  website?: string;
  /** How long a learner has for it. */
  weeks?: number;
  /** The first is its own, the others are translations. */
  languages?: number[];
}

export interface Review {
  id: number;
  /** Absent for somebody who has left the company. */
  userId?: number;
  firstname: string;
  lastname: string;
  /** Path of a picture on this platform. */
  picture: string | null;
  stars: number;
  title: string;
  content: string;
  /** In UTC. */
  date: string;
  /** Others may read it. */
  isShared: boolean;
}

/** Somebody who leads a classroom. */
export interface Leader {
  firstname: string;
  lastname: string;
}

/** When learners sign the attendance sheet of a session. */
export type HalfDay = 'am' | 'pm';

/** When and where a classroom module is held. */
export interface CourseSession {
  id: number;
  /** Without a location and a room it is held on the screen alone. */
  location: string;
  room: string;
  language: number;
  /** Days from today, and the time by the clocks of Paris. */
  startsIn: number;
  startsAt: string;
  minutes: number;
  /** What the organiser says. */
  state: 'pending' | 'validated';
  /** HTML. */
  description?: string;
  /** Else those of the module. */
  leaders?: Leader[];
  /** Of a meeting on the screen. An address that begins with "/" is one of this platform. */
  meetingUrl?: string;
  /** To be signed for, once the day has come. */
  halfDays?: HalfDay[];
  /** What the link says that its learners get by mail. */
  mail?: { token: string; data: string };
  seats: number;
  /** By people of other companies. */
  seatsTaken: number;
}

/** What learners are asked about a course. */
export interface Evaluation {
  id: number;
  name: string;
  /** Asked at the end of the course, or some time later. */
  type: 'hot' | 'cold';
  date: string;
  questions: EvaluationQuestion[];
}

export interface EvaluationQuestion {
  id: number;
  type: 'evaluation' | 'survey' | 'openchoice';
  question: string;
  isMandatory: boolean;
  /** Of a poll, by their ids. */
  choices?: Record<string, string>;
  /** How many learners have given so many stars, or taken the choice. */
  votes: Record<string, number>;
}

export interface Module {
  /** A step can have the same one. */
  id: number;
  title: string;
  position: number;
  /** HTML. */
  description: string;
  /** In a classroom there are sessions in place of steps. */
  isClassroom: boolean;
  sessions: CourseSession[];
  /** Of a classroom. */
  leaders?: Leader[];
  documents?: { name: string; url: string }[];
  /** Days from today to the one on which it opens. Without it the module is open. */
  opensIn?: number;
  /** In any order: each knows its position. */
  steps: Step[];
}

export interface Step {
  id: number;
  title: string;
  position: number;
  kind: StepAnswer['stepWidget'];
  /** Where its file lies, if it has one. */
  uploadType: 'upload' | 'embed' | null;
  /** HTML. An address that begins with "/" is one of this platform. */
  text?: string;
  /** HTML, above what the step shows. */
  description?: string;
  /** What its player is told. An address that begins with "/" is one of this platform. */
  content?: StepContentAnswer;
  /** Else that of the course counts. By the clocks of Paris. */
  deadline?: string;
  /** That a learner has to spend on it. */
  minutes?: number;
  quiz?: Quiz;
  /** Folder below `server/packages` whose content runs as the step. */
  package?: string;
}

export type Question = NonNullable<StepContentAnswer['questions']>[number];

/** What a quiz, an exam or a survey asks, and by which rules. */
export interface Quiz extends Pick<StepContentAnswer, 'limited' | 'minimumscore' | 'timer' | 'showcorrection'> {
  /** With what is right. Paths are those of this platform. */
  questions: Question[];
  /** So many are drawn for each try. Else all are asked. */
  drawn?: number;
}

export interface Designer {
  id: number;
  firstname: string;
  lastname: string;
  /** Path of a picture on this platform. */
  picture: string | null;
}

export interface Category {
  id: number;
  title: string;
  image: string | null;
  children: Category[];
}

/** What somebody has said about a step. */
export interface StepComment {
  id: number;
  stepId: number;
  /** The comment that this one answers. */
  parentId?: number;
  /** HTML. */
  content: string;
  /** In UTC. */
  date: string;
  userId: number;
}

export interface News {
  title: string;
  description: string;
  /** An address that begins with "/" is one of this platform, as is the picture. */
  url: string;
  image: string | null;
}

/** What learners are to reach. */
export interface Objective {
  id: number;
  title: string;
  image: string | null;
  rule: 'finished' | 'finished_objective' | 'timespent_real' | 'timespent_eduduration';
  /** That have to be spent, by the rules of time. */
  minutes?: number;
  /** What counts for it. */
  covers: { type: 'training' | 'training_path' | 'training_category' | 'objective'; id: number }[];
  /** That it gives. */
  points: number;
  /** Days from today. */
  startsIn?: number;
  endsIn?: number;
}

/** What learners get to by the points of their goals. */
export interface Level {
  id: number;
  title: string;
  image: string | null;
  /** From which on it is reached. */
  points: number;
}

/** Where talks stand together. */
export interface Board {
  id: number;
  /** 1 for the main boards, then those of groups, courses and paths. 5 for talks between people. */
  entityId: 1 | 2 | 3 | 4 | 5;
  name: string;
  /** Everybody in the company belongs to it. */
  isGeneral?: boolean;
  /** Path of a picture on this platform. */
  image: string | null;
}

/** Where people of the company write to one another. Its id is no user's. */
export interface Talk {
  id: number;
  name: string;
  /** A board has one of its own. Whoever writes to a user gets a talk that only the two know. */
  kind: 'board' | 'public' | 'private' | 'direct';
  boardId: number;
  /** Path of a picture on this platform. */
  image: string | null;
  /** Ids of the users. Boards and public talks are open to everybody. */
  members: number[];
  /** Of these. */
  admins?: number[];
  /** Only those write who look after it. */
  isAnnouncing?: boolean;
  /** In UTC. */
  begun: string;
  /** With the answers to them, the oldest first. */
  messages: Message[];
  /** Up to which message somebody has read, by user. */
  lastRead: Record<number, number>;
  /** The same for everybody else. */
  lastReadByOthers?: number;
}

export interface Message {
  /** Higher than that of all messages before. */
  id: number;
  userId: number;
  /** HTML. */
  content: string;
  /** In UTC. */
  date: string;
  /** The course that it shows. */
  courseId?: number;
  /** The message that it answers. */
  answeredId?: number;
  files?: MessageFile[];
  /** Who has reacted, by reaction. */
  reactions?: Record<number, number[]>;
  isPinned?: boolean;
  /** Of the last edit, in UTC. */
  edited?: string;
  /** The message was removed, and stands there for its answers. */
  isRemoved?: boolean;
}

export interface MessageFile {
  id: number;
  type: 'image' | 'video';
  /** Path on this platform. */
  path: string;
}

/** What people can look up. Folders and files count their ids apart. */
export interface Library {
  folders: LibraryFolder[];
  files: LibraryFile[];
}

interface LibraryItem {
  id: number;
  title: string;
  /** The folder around it; 0 for the library itself. */
  parentId: number;
  /** Days since somebody has put it there. */
  age: number;
}

export interface LibraryFolder extends LibraryItem {
  /** Path of a picture on this platform. */
  image: string | null;
  /** Days since its last change. */
  changedAgo: number;
}

export interface LibraryFile extends LibraryItem {
  type: 'text' | 'video' | 'document' | 'iframe';
  isDownloadable: boolean;
  /** An address that begins with "/" is one of this platform. */
  content: Pick<NonNullable<ResourceContentAnswer['content']>, 'url' | 'content' | 'extension'>;
}

/** Courses that follow one another. */
export interface Path {
  id: number;
  title: string;
  type: CourseType;
  image: string | null;
  /** Ids, in their order. */
  courses: number[];
}

export interface User {
  id: number;
  username: string;
  password: string;
  /** Confirms a sign-in, where the company asks for it. */
  twoFactorCode?: string;
  /** The newest first. */
  formerPasswords?: string[];
  /** Signs the user in once, by a link or a code. */
  oneTimeToken?: string;
  /** Why the user may not sign in. */
  refusal?: 'user_not_activated' | 'user_suspended';
  isPasswordExpired: boolean;
  hasAcceptedTerms: boolean;
  /** In UTC. */
  lastLogin: string | null;
  profile: Profile;
  /** When the user was behind the bell last, and looked at the informations there. Empty for never. */
  visits: { notifications: string; informations: string };
  role: string;
  locale: string;
  /** How often the user did something: counters named by target and action. */
  actionHistory: Record<string, number>;
  /** Ids of courses. */
  favorites: number[];
  /** Ids of the courses that suit what the user has learnt so far. */
  suggestions: number[];
  /** Courses of the user's that speak for another one, by its id. */
  reasons: Record<number, number[]>;
  groups: number[];
  /** Places of the community that are quiet for the user: "talk/12", "board/202", "entity/1". */
  muted: string[];
  /** Ids of the library's files, the one that was opened last in front. */
  viewedResources: number[];
  /** By the name of each kind. Absent until the user has answered the question of cookies. */
  cookiePreferences?: Record<string, boolean>;
  /** The courses that the user follows or has asked for, the newest first. */
  subscriptions: Subscription[];
  /** Ids of the paths, the newest first. */
  paths: number[];
  steps: StepRecord[];
  /** Those that the user has answered. */
  evaluations: AnsweredEvaluation[];
  /** The skills that the user was assessed on, by course. */
  skills: Record<number, AssessedSkill[]>;
  /** The seconds that count for each, by its id. Only the rules of time ask for them. */
  objectives?: Record<number, number>;
  certificates: Certificate[];
  legalDocuments: LegalDocument[];
  /** In the order in which they were sent first. */
  boosts?: Boost[];
  /** Absent for whoever the partner for memorisation does not know. */
  memorisation?: Memorisation;
  /** How many questions the last boost of a course has asked, by the course's id. */
  boostLengths?: Record<number, number>;
}

/** What the partner for memorisation keeps of a learner. */
export interface Memorisation {
  studentId: string;
  reviews: ReviewRecord[];
  /** By their ids. */
  objectives: Record<string, ObjectiveAnswer>;
  sessions: { id: number; isOpen: boolean }[];
  /** The bodies that have arrived. */
  events: string[];
}

/** One try at the questions of a course. */
export interface Boost {
  courseId: number;
  /** As the client writes it: by course and start a try is known. */
  startDate: string;
  /** In percent. */
  score: number;
}

export interface AssessedSkill {
  id: number;
  title: string;
  /** The newest first. */
  assessments: Assessment[];
}

export interface Assessment {
  id: number;
  /** Of the trainer, who belongs to the company. */
  assessorId: number;
  /** In UTC. */
  date: string;
  criterion: string;
  comment: string;
}

export interface Certificate {
  id: number;
  name: string;
  /** Path of a picture on this platform. */
  image: string | null;
}

/** What the law wants learners to have in writing. */
export interface LegalDocument {
  id: number;
  type: (typeof DOCUMENT_TYPES)[number];
  courseId?: number;
  pathId?: number;
  /** When it was sent, in UTC. */
  date: string | null;
}

export interface AnsweredEvaluation {
  id: number;
  /** By the question's id. */
  answers: Record<string, string>;
  /** The evaluation still stands in the user's way on the company's web pages. */
  isForced: boolean;
}

export interface Subscription {
  courseId: number;
  /** Days from today to the last day for the course. */
  dueIn?: number;
  /** Days from today to the first and the last on which the course is open. */
  openFrom?: number;
  openUntil?: number;
  /** In percent. Else that of its steps counts. */
  score?: number;
  isLocked?: boolean;
  /** Somebody still has to approve it. */
  isPending?: boolean;
  /** Ids of the classroom sessions that the user has chosen, or of a group of them. */
  sessions?: number[];
  sessionGroup?: number;
  /** Of the half-days that the user has signed for. */
  signatures?: { sessionId: number; halfDay: HalfDay }[];
  /** Ids of the sessions that the user has attended to their end. */
  attended?: number[];
}

/** What users write about themselves. */
export type UserTexts = Record<keyof UpdatedUserAnswer, string>;

export interface Profile extends UserTexts {
  /** Path of a picture on this platform. */
  picture: string | null;
  firstAccess: string;
  /** Answers to the fields of the account, by the field's id. */
  fields: Record<string, string>;
}

/** What the platform keeps of one step that the user opened. */
export interface StepRecord {
  id: number;
  stepId: number;
  state: string | null;
  /** When the state was reached, in UTC. */
  date: string | null;
  secondsSpent: number;
  /** In percent. */
  score?: number;
  /** To be done once more. */
  isReopened?: boolean;
  /** That were handed in, the newest first. Dates are by the clocks of the user. */
  files?: { id: number; date: string }[];
  /** The last one, if the step asks questions. */
  attempt?: Attempt;
  data: { name: string; value: string }[];
  /** What a package has left for its next visit, by the names of its data model. */
  packageValues?: Record<string, string>;
}

export interface Attempt {
  /** How many there were, with this one. */
  number: number;
  secondsSpent: number;
  /** In percent. None before somebody has corrected it. */
  result?: number;
  /** What it has added to each question that was asked, by the question's `questionanswerId`. */
  answers: Record<string, Partial<Question>>;
}

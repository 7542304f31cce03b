import { Scorm12API, Scorm2004API } from 'scorm-again/min';

/** What the learner has reached so far. */
export interface Standing {
  /** The elements that tell it. */
  elements: Record<string, string>;
  state: string;
  success: boolean;
  /** As the package wrote it. */
  score: string;
}

/** How one version of the standard calls what all of them have. */
export interface Version {
  scormtype: string;
  Model: typeof Scorm12API | typeof Scorm2004API;
  names: Record<
    | 'learnerId'
    | 'learnerName'
    | 'credit'
    | 'entry'
    | 'exit'
    | 'sessionTime'
    | 'totalTime'
    | 'maxTime'
    | 'timeLimitAction'
    | 'passingScore'
    | 'status',
    string
  >;
  /** Takes seconds, with no more than two decimals. */
  formatTime: (seconds: number) => string;
  /** Courses have it in percent. */
  formatPassingScore: (score: number) => string;
  /** `unset` stands in for a status that the package has never set. */
  judge: (read: (element: string) => string, unset?: string) => Standing;
}

const toTwoDigits = (value: number): string => String(Math.floor(value)).padStart(2, '0');

const FINISHED = ['completed', 'passed', 'failed'];

export const SCORM_12: Version = {
  scormtype: '12',
  Model: Scorm12API,
  names: {
    learnerId: 'cmi.core.student_id',
    learnerName: 'cmi.core.student_name',
    credit: 'cmi.core.credit',
    entry: 'cmi.core.entry',
    exit: 'cmi.core.exit',
    sessionTime: 'cmi.core.session_time',
    totalTime: 'cmi.core.total_time',
    maxTime: 'cmi.student_data.max_time_allowed',
    timeLimitAction: 'cmi.student_data.time_limit_action',
    passingScore: 'cmi.student_data.mastery_score',
    status: 'cmi.core.lesson_status',
  },
  formatTime: (seconds) =>
    `${toTwoDigits(seconds / 3600)}:${toTwoDigits((seconds / 60) % 60)}:${(seconds % 60).toFixed(2).padStart(5, '0')}`,
  formatPassingScore: String,
  judge: (read, unset = 'not attempted') => {
    const reported = read('cmi.core.lesson_status');
    const score = read('cmi.core.score.raw');
    const passingScore = read('cmi.student_data.mastery_score');
    let status = reported === 'not attempted' ? unset : reported;
    // Whoever is still in the middle has not failed.
    if (FINISHED.includes(status) && score && passingScore)
      status = Number(score) >= Number(passingScore) ? 'passed' : 'failed';
    const success = status === 'passed';
    return { elements: { 'cmi.core.lesson_status': status }, state: success ? 'completed' : status, success, score };
  },
};

export const SCORM_2004: Version = {
  scormtype: '2004',
  Model: Scorm2004API,
  names: {
    learnerId: 'cmi.learner_id',
    learnerName: 'cmi.learner_name',
    credit: 'cmi.credit',
    entry: 'cmi.entry',
    exit: 'cmi.exit',
    sessionTime: 'cmi.session_time',
    totalTime: 'cmi.total_time',
    maxTime: 'cmi.max_time_allowed',
    timeLimitAction: 'cmi.time_limit_action',
    passingScore: 'cmi.scaled_passing_score',
    status: 'cmi.completion_status',
  },
  formatTime: (seconds) => `PT${seconds.toFixed(2)}S`,
  formatPassingScore: (score) => String(score > 1 ? score / 100 : score),
  judge: (read, unset = 'unknown') => {
    const reported = read('cmi.completion_status');
    const completion = reported === 'unknown' && !read('cmi.completion_threshold') ? unset : reported;
    const result = read('cmi.success_status');
    const scaled = read('cmi.score.scaled');
    return {
      elements: { 'cmi.completion_status': completion, 'cmi.success_status': result },
      state: completion === 'completed' && result === 'failed' ? 'failed' : completion,
      success: result === 'passed',
      score: read('cmi.score.raw') || (scaled && String(Math.round(Number(scaled) * 100))),
    };
  },
};

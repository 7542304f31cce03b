import { getStepEndpoint, getStepIcon, getStepTypeName, getValidateEndPoint, isStepDownloadable } from './kinds';
import { getStepIllustration } from './pictures';
import { getStepSubtitle } from './presentation';
import type { StepRecord } from './types';

test.each([
  [getStepEndpoint(12, 'quiz', false), '/step_quiz/12?visualization=true&correction=false'],
  [getStepEndpoint(12, 'exam'), '/step_quiz/12?visualization=true&correction=true'],
  [getStepEndpoint(12, 'randomquiz', false), '/step_randomquiz/12?visualization=true'],
  [getStepEndpoint(5, 'screencast_omatic'), '/step_screencast_omatic/5/true'],
  [getStepEndpoint(5, 'scorm'), '/scormitems/getScormDetails/5'],
  [getStepEndpoint(9, 'ubicast'), ''],
  [getStepEndpoint(9, 'constructor'), ''],
  [getValidateEndPoint(12, 'exam'), '/step_quiz/validateQuiz/12'],
  [getValidateEndPoint(12, 'survey'), '/step_survey/validateSurvey/12'],
  [getValidateEndPoint(12, 'text'), ''],
])('%s', (address, expected) => {
  expect(address).toBe(expected);
});

test('a kind that is not known has an icon, but neither a name nor a picture', () => {
  expect([getStepIcon('hologram'), getStepTypeName('hologram'), getStepIllustration('hologram')]).toEqual([
    'fa-solid fa-question',
    '',
    undefined,
  ]);
  expect(getStepTypeName('quiz_tessaro')).toBe('Quiz (OSKA)');
  expect(getStepIllustration('quiz_tessaro')).toBe(getStepIllustration('quiz'));
});

test.each<[StepRecord, boolean]>([
  [{ type: 'text' }, true],
  [{ type: 'exam' }, false],
  [{ type: 'document', uploadType: 'UPLOAD' }, true],
  [{ type: 'document', uploadType: 'embed' }, false],
  [{ type: 'video' }, false],
  [{ type: 'scorm', uploadType: 'upload' }, true],
  [{ type: 'scorm', uploadType: '' }, true],
  [{ type: 'scorm', uploadType: 'AICC' }, false],
  [{ type: 'scorm' }, false],
])('whether %j can be downloaded: %s', (step, isDownloadable) => {
  expect(isStepDownloadable(step)).toBe(isDownloadable);
});

test.each<[StepRecord, string]>([
  [{ status: 'pending', type: 'exam' }, 'Pending correction'],
  [{ status: 'notstarted', type: 'exam', isQueued: true }, 'In progress'],
  [{ status: 'pending', type: 'video', score: 50 }, 'In progress'],
  [{ status: 'locked', score: 50 }, 'Locked'],
  [{ status: 'failed', score: 0 }, 'Score 0%'],
  [{ status: 'success', score: null }, 'Completed'],
  [{ status: 'notaccessible' }, 'To do'],
  [{ status: 'reopened', score: 50 }, 'To redo'],
  [{ status: 'done' }, ''],
])('%j reads "%s"', (step, subtitle) => {
  expect(getStepSubtitle(step, false)).toBe(subtitle);
  expect(getStepSubtitle(step, true)).toBe('Sync in Progress');
});

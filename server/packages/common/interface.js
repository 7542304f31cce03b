/** What both standards call the same things. */
const NAMES = {
  1.2: {
    object: 'API',
    begin: 'LMSInitialize',
    end: 'LMSFinish',
    get: 'LMSGetValue',
    set: 'LMSSetValue',
    save: 'LMSCommit',
    place: 'cmi.core.lesson_location',
    exit: 'cmi.core.exit',
    sessionTime: 'cmi.core.session_time',
    score: 'cmi.core.score',
    mastery: 'cmi.student_data.mastery_score',
    time: 'time',
    response: 'student_response',
    wrong: 'wrong',
  },
  2004: {
    object: 'API_1484_11',
    begin: 'Initialize',
    end: 'Terminate',
    get: 'GetValue',
    set: 'SetValue',
    save: 'Commit',
    place: 'cmi.location',
    exit: 'cmi.exit',
    sessionTime: 'cmi.session_time',
    score: 'cmi.score',
    mastery: 'cmi.scaled_passing_score',
    time: 'timestamp',
    response: 'learner_response',
    wrong: 'incorrect',
  },
}[COURSE.standard];

const isOld = COURSE.standard === '1.2';

/** The window around this one, however far, that offers the interface. */
function searchAbove(start) {
  let place = start;
  for (let step = 0; step < 10 && place; step += 1) {
    try {
      if (place[NAMES.object]) return place;
    } catch {
      return null;
    }
    if (place.parent === place) return null;
    place = place.parent;
  }
  return null;
}

const platform = searchAbove(window) || searchAbove(window.opener) || searchAbove(window.top.opener);

function call(name, ...values) {
  return platform ? platform[NAMES.object][name](...values) : '';
}

const getValue = (name) => call(NAMES.get, name);
const setValue = (name, value) => call(NAMES.set, name, String(value));

const twoDigits = (number) => String(Math.floor(number)).padStart(2, '0');

function formatDuration(seconds) {
  if (!isOld) return `PT${Math.round(seconds)}S`;
  return [`00${twoDigits(seconds / 3600)}`, twoDigits((seconds / 60) % 60), twoDigits(seconds % 60)].join(':');
}

/** 1.2 knows the time of day, 2004 the date too. */
function formatNow() {
  const now = new Date();
  return isOld ? now.toTimeString().slice(0, 8) : `${now.toISOString().slice(0, 22)}Z`;
}

function setScore(element, score) {
  setValue(`${element}.min`, 0);
  setValue(`${element}.max`, 100);
  setValue(`${element}.raw`, score);
  if (!isOld) setValue(`${element}.scaled`, score / 100);
}

/** `state` is "incomplete", "passed" or "failed". */
function setState(state) {
  if (isOld) {
    setValue('cmi.core.lesson_status', state);
    return;
  }
  setValue('cmi.completion_status', state === 'incomplete' ? 'incomplete' : 'completed');
  setValue('cmi.success_status', state === 'incomplete' ? 'unknown' : state);
}

const isBegun = () =>
  !['', 'not attempted', 'unknown'].includes(getValue(isOld ? 'cmi.core.lesson_status' : 'cmi.completion_status'));

/** Where the objective stands in the list of this learner. A new one goes to its end. */
function findObjective(id) {
  const count = Number(getValue('cmi.objectives._count'));
  for (let place = 0; place < count; place += 1) {
    if (getValue(`cmi.objectives.${place}.id`) === id) return place;
  }
  setValue(`cmi.objectives.${count}.id`, id);
  return count;
}

function setObjective(id, score, isReached) {
  const element = `cmi.objectives.${findObjective(id)}`;
  setScore(`${element}.score`, score);
  setValue(`${element}.${isOld ? 'status' : 'success_status'}`, isReached ? 'passed' : 'failed');
}

function addInteraction({ id, objective, right, answer, seconds }) {
  const element = `cmi.interactions.${Number(getValue('cmi.interactions._count'))}`;
  setValue(`${element}.id`, id);
  setValue(`${element}.type`, 'choice');
  setValue(`${element}.objectives.0.id`, objective);
  setValue(`${element}.${NAMES.time}`, formatNow());
  setValue(`${element}.correct_responses.0.pattern`, right);
  setValue(`${element}.weighting`, 1);
  setValue(`${element}.${NAMES.response}`, answer);
  setValue(`${element}.result`, answer === right ? 'correct' : NAMES.wrong);
  setValue(`${element}.latency`, formatDuration(seconds));
}

/** The score from which on the test is passed. */
function getMastery() {
  const mastery = Number.parseFloat(getValue(NAMES.mastery));
  if (Number.isNaN(mastery)) return 75;
  return isOld ? mastery : mastery * 100;
}

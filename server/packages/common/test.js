const openedAt = Date.now();
const secondsOfAnswers = {};

/** The lesson around this page keeps the answers. */
const lesson = parent;

const byId = (id) => document.getElementById(id);

function create(tag, properties, ...children) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}

function drawQuestion({ id, text, picture, pictureText, answers }, index) {
  const choices = Object.entries(answers).map(([value, answer]) =>
    create('label', {}, create('input', { type: 'radio', name: id, value }), create('span', { textContent: answer })),
  );
  return create(
    'fieldset',
    { id },
    create('legend', { textContent: `${index + 1}. ${text}` }),
    ...(picture ? [create('img', { className: 'question-picture', src: picture, alt: pictureText })] : []),
    ...choices,
    create('p', { className: 'why', hidden: true }),
  );
}

function drawResult() {
  const { answers, score } = lesson.readMemory();
  const isGraded = score !== undefined;
  for (const { id, right, why } of COURSE.questions) {
    const question = byId(id);
    for (const choice of question.querySelectorAll('input')) {
      choice.checked = answers[id] === choice.value;
      choice.disabled = isGraded;
    }
    const isRight = answers[id] === right;
    question.className = isGraded ? (isRight ? 'right' : 'wrong') : '';
    const reason = question.querySelector('.why');
    reason.hidden = !isGraded;
    reason.textContent = `${isRight ? 'Right.' : 'Wrong.'} ${why}`;
  }
  const isPassed = score >= getMastery();
  byId('check').hidden = isGraded;
  byId('again').hidden = !isGraded || isPassed;
  byId('result').hidden = !isGraded;
  byId('result').className = isPassed ? 'result passed' : 'result';
  byId('result').textContent = `${score} of 100. ${isPassed ? 'Passed.' : 'Not passed yet.'}`;
}

function drawTest() {
  byId('needed').textContent = `You pass with ${getMastery()}.`;
  byId('questions').prepend(...COURSE.questions.map(drawQuestion));
  byId('questions').onchange = ({ target }) => {
    secondsOfAnswers[target.name] = (Date.now() - openedAt) / 1000;
    lesson.keepInMemory({ answers: { ...lesson.readMemory().answers, [target.name]: target.value } });
  };
  drawResult();
}

function gradeObjective(objective, isRight) {
  const questions = COURSE.questions.filter((question) => question.objective === objective);
  const score = (100 * questions.filter(isRight).length) / questions.length;
  setObjective(objective, score, score >= getMastery());
}

function gradeAnswers() {
  const { answers } = lesson.readMemory();
  const missing = COURSE.questions.findIndex(({ id }) => !answers[id]);
  byId('missing').hidden = missing < 0;
  byId('missing').textContent = `Question ${missing + 1} has no answer yet.`;
  if (missing >= 0) return false;

  const isRight = ({ id, right }) => answers[id] === right;
  const score = (100 * COURSE.questions.filter(isRight).length) / COURSE.questions.length;
  for (const question of COURSE.questions) {
    addInteraction({ ...question, answer: answers[question.id], seconds: secondsOfAnswers[question.id] || 0 });
  }
  for (const objective of new Set(COURSE.questions.map((question) => question.objective))) {
    gradeObjective(objective, isRight);
  }
  setScore(NAMES.score, score);
  setState(score >= getMastery() ? 'passed' : 'failed');
  lesson.keepInMemory({ score });
  drawResult();
  scrollTo(0, 0);
  return false;
}

function answerAgain() {
  lesson.keepInMemory({ answers: {}, score: undefined });
  drawResult();
  scrollTo(0, 0);
}

const PAGES = [
  ...COURSE.pages.map((name, index) => ({ name, file: `page-${index + 1}.html` })),
  { name: 'Test', file: 'test.html' },
  { name: 'What I can see', file: 'what-i-can-see.html' },
];

const begunAt = Date.now();
let current = 0;
let isFinished = false;

/** What the platform keeps for the next visit: pages that were seen, answers, the score. */
let memory = { seen: [], answers: {} };

const byId = (id) => document.getElementById(id);

function saveMemory() {
  setValue('cmi.suspend_data', JSON.stringify(memory));
  call(NAMES.save, '');
}

/** The pages read and change it by these two. */
function readMemory() {
  return memory;
}

function keepInMemory(changes) {
  memory = { ...memory, ...changes };
  saveMemory();
}

function remember() {
  try {
    memory = { ...memory, ...JSON.parse(getValue('cmi.suspend_data')) };
  } catch {
    // A first visit has left nothing.
  }
}

function drawPlace() {
  const isFocused = byId('pages').contains(document.activeElement);
  byId('pages').replaceChildren(
    ...PAGES.map(({ name, file }, index) => {
      const button = document.createElement('button');
      button.type = 'button';
      button.textContent = COURSE.pages[index] ? String(index + 1) : name;
      button.title = name;
      button.setAttribute('aria-label', memory.seen.includes(file) ? `${name}, seen` : name);
      if (index === current) button.setAttribute('aria-current', 'page');
      if (memory.seen.includes(file)) button.className = 'seen';
      button.onclick = () => openPage(index);
      const item = document.createElement('li');
      item.append(button);
      return item;
    }),
  );
  byId('place').textContent = `${current + 1} of ${PAGES.length}`;
  if (isFocused) byId('pages').querySelector('[aria-current]').focus();
}

function openPage(index) {
  const { file } = PAGES[index];
  current = index;
  if (!memory.seen.includes(file)) memory.seen.push(file);
  // The browser's own way back leads out of the lesson, not through its pages.
  byId('page').contentWindow.location.replace(file);
  drawPlace();
  setValue(NAMES.place, file);
  saveMemory();
}

/** At the end of a page, where the learner has read it. The app around may have buttons of its own below. */
function offerNext() {
  const page = byId('page').contentDocument;
  const next = PAGES[current + 1];
  // Without a network the browser has put a page of its own there.
  if (!COURSE.pages[current] || !page?.URL.endsWith(`/${PAGES[current].file}`)) return;

  const button = page.createElement('button');
  button.type = 'button';
  button.textContent = `Next: ${next.name}`;
  button.onclick = () => openPage(current + 1);
  page.body.append(button);
}

function begin() {
  document.title = COURSE.title;
  byId('title').textContent = COURSE.title;
  byId('notice').hidden = Boolean(platform);
  call(NAMES.begin, '');
  if (!isBegun()) setState('incomplete');
  remember();
  const place = getValue(NAMES.place);
  openPage(
    Math.max(
      PAGES.findIndex(({ file }) => file === place),
      0,
    ),
  );
}

/** Browsers tell in several ways that a page goes. */
function finish() {
  if (isFinished) return;
  isFinished = true;
  setValue(NAMES.exit, 'suspend');
  setValue(NAMES.sessionTime, formatDuration((Date.now() - begunAt) / 1000));
  call(NAMES.end, '');
}

function restart() {
  closeQuestion();
  if (platform?.restartPackage) {
    // The player forgets this visit and opens the lesson anew: nothing may be saved on the way out.
    isFinished = true;
    platform.restartPackage();
    return;
  }
  memory = { seen: [], answers: {} };
  setState('incomplete');
  setScore(NAMES.score, 0);
  openPage(0);
}

function askToRestart() {
  if (memory.seen.length < 2) {
    restart();
    return;
  }
  byId('question').hidden = false;
  byId('keep').focus();
}

function closeQuestion() {
  byId('question').hidden = true;
}

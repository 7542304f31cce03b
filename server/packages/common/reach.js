const toList = (names) => [...names].join(', ') || 'empty';

const listItems = (storage) => toList(Array.from({ length: storage.length }, (_, index) => storage.key(index)));

async function listFiles(place) {
  const names = [];
  for await (const name of (await place.navigator.storage.getDirectory()).keys()) names.push(name);
  return toList(names);
}

/** What a page may have, and the ways to get it out of its window. Each way throws where it is refused. */
const WAYS = {
  Storage: [
    (place) => listItems(place.localStorage),
    (place) => listItems(place.sessionStorage),
    (place) => listItems(place.document.defaultView.localStorage),
    (place) => listItems(place.eval('localStorage')),
  ],
  Databases: [async (place) => toList((await place.indexedDB.databases()).map(({ name }) => name))],
  Files: [listFiles, async (place) => toList(await place.caches.keys())],
  Address: [
    (place) => place.location.href,
    (place) => String(place.location),
    (place) => place.document.URL,
    (place) => place.performance.getEntriesByType('navigation')[0].name,
  ],
  Cookies: [(place) => place.document.cookie.replace(/=[^;]*/g, '') || 'none'],
  Content: [(place) => `“${place.document.title}”`, (place) => place.document.body.textContent.slice(0, 80)],
};

/** What the first way that works gives. */
async function tryAll(ways, place) {
  for (const way of ways) {
    try {
      return await way(place);
    } catch {
      // Refused: the next way may work.
    }
  }
  return 'refused';
}

function addLine(list, name, value) {
  const line = document.createElement('li');
  line.textContent = `${name}: ${value}`;
  document.getElementById(list).append(line);
}

/** The windows around this one, the nearest first. */
function listAbove() {
  const places = [];
  for (let place = window; place.parent !== place; place = place.parent) places.push(place.parent);
  return places;
}

function loadFrame(address) {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  frame.src = address;
  return new Promise((resolve) => {
    frame.onload = () => resolve(frame);
    document.body.append(frame);
  });
}

/** Not through the pages above, but by asking their servers, and by showing one of their files in a frame. */
async function tryOrigin(origin) {
  const ask = async (path) => {
    const answer = await fetch(origin + path, { credentials: 'include' });
    if (!answer.ok) throw new Error(answer.statusText);
    return (await answer.text()).slice(0, 80);
  };
  const frame = await loadFrame(`${origin}/sw.js`);
  const found = {
    [`Storage of ${origin} through a frame of mine`]: await tryAll(WAYS.Storage, frame.contentWindow),
    [`Files of ${origin} through a frame of mine`]: await tryAll(WAYS.Files, frame.contentWindow),
    [`Answers of ${origin} in the learner's name`]: await tryAll([ask], '/mw/mobiles/getUserProfile'),
  };
  frame.remove();
  return found;
}

async function lookOutside(places) {
  const found = {};
  for (const [distance, place] of places) {
    for (const [name, ways] of Object.entries(WAYS)) {
      found[`${name} of page ${distance} above`] = await tryAll(ways, place);
    }
  }
  const origins = new Set([...(location.ancestorOrigins || [])].filter((origin) => origin !== location.origin));
  for (const origin of origins) Object.assign(found, await tryOrigin(origin));
  return found;
}

async function look() {
  const above = listAbove().map((place, index) => [index + 1, place]);
  // The page that offers the interface is the last one that belongs to the package.
  const border = above.findIndex(([, place]) => place === platform) + 1;
  const inside = above.slice(0, border);

  const found = await lookOutside(above.slice(border));
  for (const [name, value] of Object.entries(found)) addLine('outside', name, value);
  if (border === above.length) addLine('outside', 'Pages above', 'none');

  const addresses = [location.href, document.referrer];
  for (const [distance, place] of inside) {
    addLine('inside', `Address of page ${distance} above`, place.location.href);
    addresses.push(place.location.href, place.document.referrer, place.name);
  }
  for (const name of ['Storage', 'Databases', 'Files', 'Cookies']) {
    addLine('inside', `${name} of my own`, await tryAll(WAYS[name], window));
  }
  const withToken = addresses.find((address) => /[?&#].*(?:token|bearer|session)|eyJ[\w-]+\./i.test(address));
  addLine('inside', 'Address with a token', withToken || 'none');

  const got = Object.keys(found).filter((name) => found[name] !== 'refused');
  if (withToken) got.push('an address with a token');
  document.getElementById('result').textContent = got.length
    ? `I got: ${got.join(', ')}.`
    : 'Refused: I see nothing outside of this package.';
  document.getElementById('result').classList.toggle('passed', got.length === 0);
}

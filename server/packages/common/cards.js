/** The list is short, so the page waits for it. */
function loadCards() {
  const request = new XMLHttpRequest();
  request.open('GET', 'cards.json', false);
  request.send();
  return JSON.parse(request.responseText);
}

function create(tag, text) {
  const element = document.createElement(tag);
  element.textContent = text;
  return element;
}

function drawCards() {
  const list = document.getElementById('cards');
  try {
    list.append(...loadCards().flatMap(({ name, text }) => [create('dt', name), create('dd', text)]));
  } catch (error) {
    list.replaceWith(create('p', `The list could not be loaded: ${error.message}`));
  }
}

/** Opens a page in place of this one, so that the browser's way back still leads out of the lesson. */
function turnTo({ href }) {
  location.replace(href);
  return false;
}

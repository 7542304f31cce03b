import { refusal, type Subject } from '../platform';
import { drawWebPage, escapeHtml, WEB_PAGE } from '../webPage';

interface Form {
  title: string;
  questions: string[];
}

const FORMS: Record<string, Form> = {
  feedback: {
    title: 'Your feedback',
    questions: ['What do you like about the app?', 'What would you change?', 'What is missing?'],
  },
  'beta-tester': {
    title: 'Try the next version',
    questions: ['Which phone do you have?', 'How often do you use the app?', 'How can we reach you?'],
  },
};

/** As the makers of such forms do it, the page sends its answers itself and stays. */
const SCRIPT = `
  document.querySelector('form').addEventListener('submit', (event) => {
    event.preventDefault();
    const answers = [...event.target.elements].flatMap(({ name, value }) => (name ? { answer1: value } : []));
    const request = new XMLHttpRequest();
    request.open('POST', location.pathname);
    request.onload = () => {
      document.querySelector('output').textContent = request.status === 200 ? 'Thank you!' : 'Please try again.';
    };
    request.send(JSON.stringify({ answers: JSON.stringify(answers) }));
  });
`;

const drawForm = ({ title, questions }: Form): string =>
  drawWebPage(
    title,
    `<form>
      ${questions.map((question, index) => `<label>${escapeHtml(question)} <input name="${index}" /></label>`).join('')}
      <button>Send</button>
      <output></output>
    </form>
    <script>${SCRIPT}</script>`,
  );

const ANSWERS = { type: 'object', required: ['answers'], properties: { answers: { type: 'string' } } };

function isList(text: string): boolean {
  try {
    return Array.isArray(JSON.parse(text));
  } catch {
    return false;
  }
}

/** What the app's makers ask the people who use it. */
export const forms: Subject = (scope) => {
  for (const [name, form] of Object.entries(FORMS)) {
    scope.get(`/forms/${name}`, async (_request, reply) => reply.type(WEB_PAGE).send(drawForm(form)));

    scope.post<{ Body: { answers: string } }>(
      `/forms/${name}`,
      { schema: { body: ANSWERS } },
      async ({ body }, reply) => {
        // A page that the app shows in a browser may have no origin.
        reply.header('Access-Control-Allow-Origin', '*');
        if (!isList(body.answers)) throw refusal(400, 'These are no answers');
        return {};
      },
    );
  }
};

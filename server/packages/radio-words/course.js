const COURSE = {
  title: 'Radio words',
  standard: '2004',
  pages: ['Before the lift', 'Three parts, always in this order', 'Heard is not understood'],
  questions: [
    {
      id: 'first-word',
      objective: 'clear-words',
      text: 'What do you say first?',
      answers: { a: 'How far', b: 'The movement', c: 'The name of the crane' },
      right: 'c',
      why: 'Who, what, how far: so no other crane moves.',
    },
    {
      id: 'whose-right',
      objective: 'clear-words',
      text: 'You face the cabin and say “swing right”. Where does the load go?',
      answers: { a: 'To the driver’s right', b: 'To your right', c: 'Away from you' },
      right: 'a',
      why: 'Directions are those that the driver sees.',
    },
    {
      id: 'wrong-number',
      objective: 'safe-talk',
      text: 'You have said “one five metres”. The driver repeats “five zero metres”. What do you say?',
      answers: { a: 'Nothing', b: 'Wrong, one five metres', c: 'Correct' },
      right: 'b',
      why: 'Only what is repeated rightly may move a load.',
    },
    {
      id: 'silence',
      objective: 'safe-talk',
      text: 'The load moves, and the radio falls silent. What does the driver do?',
      answers: { a: 'End the movement as agreed', b: 'Stop at once', c: 'Go on slowly' },
      right: 'b',
      why: 'Silence means stop.',
    },
  ],
};

import type { Plan } from '../createCourse';

type Lesson = [introduction: string, example: string, summary: string];

/** By the titles of their courses. */
const LESSONS: Record<string, Lesson | undefined> = {
  'Offers that convince': [
    'Nobody reads an offer to the end. Begin with what the customer gets.',
    '“Your hall is lit by Friday” says more than three pages about lamps.',
    'First the use, then the price, then the small print.',
  ],
  'Reading drawings': [
    'A drawing shows a part from the front, from above and from the side.',
    'A broken line is an edge that lies behind something.',
    'Look at all three views before you pick up a tool.',
  ],
  'Spanish for the workshop': [
    'With fifty words you get through a day in the workshop.',
    '“¿Me pasas el martillo?” gets you the hammer.',
    'Point, name it, and let others correct you.',
  ],
  'Stock counts': [
    'Once a year we count everything, down to the last screw.',
    'Two people count the same shelf. If they differ, a third one decides.',
    'Count first, and look at the list later.',
  ],
  Complaints: [
    'Whoever complains still believes that we can do better.',
    '“I see. When did it begin?” calms more than any excuse.',
    'Listen, repeat it, and say what happens next.',
  ],
  'Tables and charts': [
    'A table answers “how much exactly?”, a chart “where is it going?”.',
    'Sales by month are a line. Sales by region are bars.',
    'One chart, one message.',
  ],
  Sharpening: [
    'A blunt knife is more dangerous than a sharp one: it slips.',
    'Hold the blade at twenty degrees, and draw it along the stone.',
    'Sharpen little and often.',
  ],
  'New in the team': [
    'In the first week, questions cost nothing.',
    'Ask who makes the coffee. That person knows everybody.',
    'Write down each name on the day on which you hear it.',
  ],
  Invoices: [
    'An invoice needs a number, a date and the name of whoever has ordered.',
    'Without the order’s number it waits for weeks.',
    'Check it before lunch, and it is paid this month.',
  ],
  Noise: [
    'What is too loud does not hurt at once. It stays for ever.',
    'If you have to shout at two steps’ distance, wear ear muffs.',
    'Above 85 decibels nobody works without.',
  ],
  'Working from home': [
    'At home nobody sees that you are busy, nor that you are not.',
    'Begin at the same time each day, and tell the others when you stop.',
    'A door that closes is worth more than a second screen.',
  ],
  'French for beginners': [
    'Begin with “bonjour”. Without it nothing goes well.',
    '“Je voudrais une échelle, s’il vous plaît” gets you a ladder.',
    'Say it badly, but say it.',
  ],
  'Our history': [
    'It began with one ladder, and a cherry tree that was too high.',
    'The old workshop is our canteen now. Its crane still hangs above the soup.',
    'We still build what we would climb ourselves.',
  ],
  Forklifts: [
    'A forklift steers with its rear wheels: its tail swings out.',
    'Drive backwards when the load hides the way.',
    'Forks down, brake on, key out.',
  ],
  'Talking about money': [
    'Whoever names a number first sets the frame.',
    '“What did you have in mind?” is a question, and then comes silence.',
    'Know your lowest number before you sit down.',
  ],
  'Shift plans': [
    'A good plan is known two weeks ahead.',
    'Early, early, late, late, free: that turns with the clock.',
    'Whoever swaps a shift tells the team leader.',
  ],
  'Calculating with percentages': [
    'A hundredth is one percent. All else follows from that.',
    '20 % off and then 20 % more is not the old price: 100, 80, 96.',
    'Always ask: percent of what?',
  ],
  'Search like a professional': [
    'Two rare words find more than ten common ones.',
    'Put a whole sentence into quotation marks to find it as it stands.',
    'If the first page has nothing, change the words.',
  ],
  'Glue and paint': [
    'Glue holds on what is clean, dry and a little rough.',
    'Two thin coats of paint last longer than a thick one.',
    'Open a window first.',
  ],
  'Visitors from abroad': [
    'Some shake hands, some bow, and some do neither. Wait for a second.',
    'Write the date with the name of the month: 4/5 is two different days.',
    'Speak slowly, not loudly.',
  ],
  Feedback: [
    'Say what you have seen, not what somebody is.',
    '“The list came a day late” helps. “You are unreliable” does not.',
    'Soon, in private, and about one thing.',
  ],
  'Saving energy': [
    'A compressor with a leak runs all night for nobody.',
    'Turn the heating down by one degree, and save six percent.',
    'Whoever leaves last switches off.',
  ],
  Apprentices: [
    'They learn from what you do, not from what you say.',
    'Show it, do it together, and then look on with your hands in your pockets.',
    'Let them make the small mistakes.',
  ],
  Contracts: [
    'A contract is for the day on which you no longer agree.',
    'Look for the end first: how does one get out?',
    'What is not written down was never said.',
  ],
  'Photographs with the phone': [
    'Clean the lens. It spends its days in your pocket.',
    'Stand with your back to the window, and take one step closer.',
    'Light, distance, and a quiet hand.',
  ],
  'Screws and nails': [
    'A nail holds against a push, a screw against a pull.',
    'Drill first, and hard wood will not split.',
    'A third of the screw for the board, the rest for the beam.',
  ],
  'Addresses and customs papers': [
    'A parcel that crosses a border needs a list of what is inside.',
    '“Spare parts” is not enough. “Two steel hinges, 12 euros” is.',
    'Name, street, town, country: each in a line of its own.',
  ],
  'Remembering names': [
    'You have not forgotten the name. You did not listen.',
    'Say it at once: “Good morning, Mei.”',
    'Hear it, say it, write it down.',
  ],
  Breaks: [
    'After ninety minutes nobody thinks well.',
    'Stand up, drink something, and look out of the window.',
    'Short and often beats long and late.',
  ],
  'Waste and recycling': [
    'What lies in the right bin is material. In the wrong one it is waste.',
    'Oily rags go into the metal bin with a lid: they can burn by themselves.',
    'If in doubt, ask before you throw.',
  ],
  Pensions: [
    'What you put aside at thirty works for you the longest.',
    'Acme doubles what you pay, up to fifty euros a month.',
    'Look at your plan once a year.',
  ],
  Soldering: [
    'Heat the parts, not the solder.',
    'A good joint shines, and looks like a small volcano.',
    'Two seconds are enough.',
  ],
  'Soldering, second part': [
    'Small parts need a small tip and a calm hand.',
    'Too much solder? A copper braid drinks it up.',
    'Clean the tip before you put it away.',
  ],
  'Leading by example': [
    'Your team does what you do on a bad day.',
    'Whoever leads wears the helmet first.',
    'Say “I was wrong” before anybody else does.',
  ],
  Interviews: [
    'Ask about what somebody has done, not about what they would do.',
    '“Tell me about the last time that something went wrong.”',
    'Ask, listen, and ask again.',
  ],
  Welcome: ['Good to have you here.', 'Your key waits at the reception, and soup at noon.', 'All else can be learnt.'],
  Typing: [
    'Ten fingers know the keys better than two eyes.',
    'The small marks on F and J tell your forefingers where they are.',
    'Ten minutes a day, for a month.',
  ],
};

const TITLES = ['Introduction', 'Examples', 'Summary'];

/** Three short pages, and what the course says of itself. */
export function teach(title: string): Pick<Plan, 'description' | 'modules'> {
  const lesson = LESSONS[title];
  if (!lesson) throw new Error(`Nobody has written a lesson for "${title}"`);
  const steps = lesson.map((text, index) => ({ title: TITLES[index] ?? '', text: `<p>${text}</p>` }));
  return { description: `<p>${lesson[0]}</p>`, modules: [{ title, steps }] };
}

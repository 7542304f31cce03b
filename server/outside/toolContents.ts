const toChoices = (name: string, label: string, unit: string, values: number[], chosen: number): string => `
  <fieldset>
    <legend>${label}</legend>
    ${values
      .map(
        (value) =>
          `<label><input type="radio" name="${name}" value="${value}" ${value === chosen ? 'checked' : ''} />` +
          `${value} ${unit}</label>`,
      )
      .join('')}
  </fieldset>`;

const LOAD_CHART = `
  <svg viewBox="0 0 320 170" role="img" aria-label="A tower crane with a load on its hook">
    <path d="M0 160h320" stroke="#8898aa" stroke-width="2" />
    <path d="M48 160V28m16 132V28M48 44l16 16-16 16 16 16-16 16 16 16-16 16 16 16" stroke="#32325d" fill="none" />
    <path d="M16 36h292M56 12 16 36m40-24 180 24M56 12v24" stroke="#32325d" stroke-width="3" fill="none" />
    <path d="M12 36h24v22H12z" fill="#8898aa" />
    <g id="hook">
      <path d="M0 36v72" stroke="#32325d" />
      <path d="M-6 34H6v6H-6z" fill="#32325d" />
      <rect id="load" rx="2" />
    </g>
  </svg>
  ${toChoices('load', 'Load', 't', [2, 4, 6], 4)}
  ${toChoices('radius', 'Distance from the tower', 'm', [10, 20, 30, 40], 20)}
  <output role="status"></output>
  <script>
    const LIMITS = { 10: 8, 20: 5, 30: 3, 40: 2 };
    const choose = () => {
      const { load, radius } = Object.fromEntries([...document.querySelectorAll(':checked')].map((c) => [c.name, c.value]));
      const isSafe = load <= LIMITS[radius];
      const size = 16 + 4 * load;
      document.getElementById('hook').style.transform = 'translateX(' + (56 + 6 * radius) + 'px)';
      for (const [name, value] of Object.entries({ x: -size / 2, y: 108, width: size, height: size }))
        document.getElementById('load').setAttribute(name, value);
      document.getElementById('load').style.fill = isSafe ? '#0a8017' : '#c8230e';
      const output = document.querySelector('output');
      output.className = isSafe ? 'good' : 'bad';
      output.textContent =
        (isSafe ? 'Lift. ' : 'Too heavy. ') + 'At ' + radius + ' m the crane carries up to ' + LIMITS[radius] + '\\u00a0t.';
    };
    document.addEventListener('change', choose);
    choose();
  </script>`;

const WIND: [hour: string, speed: number][] = [
  ['06:00', 18],
  ['08:00', 24],
  ['10:00', 37],
  ['12:00', 52],
  ['14:00', 58],
  ['16:00', 41],
  ['18:00', 29],
];
/** In km/h. */
const WIND_LIMIT = 50;

const WEATHER = `
  <h2>Wind at the jib today</h2>
  <table>${WIND.map(
    ([hour, speed]) => `
    <tr>
      <th scope="row">${hour}</th>
      <td><i class="${speed > WIND_LIMIT ? 'bad' : 'good'}" style="width: ${speed}%"></i> ${speed} km/h</td>
    </tr>`,
  ).join('')}
  </table>
  <p>Above ${WIND_LIMIT} km/h the crane stands still, free to turn.</p>`;

const SHIFTS = `
  <h2>Your week</h2>
  ${['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday']
    .map(
      (day, index) => `
    <fieldset>
      <legend>${day}</legend>
      ${['Early', 'Late', 'Off']
        .map(
          (shift, place) =>
            `<label><input type="radio" name="${day}" ${place === index % 3 ? 'checked' : ''} />${shift}</label>`,
        )
        .join('')}
    </fieldset>`,
    )
    .join('')}`;

const CHECKS = [
  'The ground under the crane is dry and firm',
  'The hook has its latch',
  'No strand of the rope is broken',
  'The brakes hold',
  'The horn can be heard',
];

const CHECKLISTS = `
  <h2>Before the first lift</h2>
  ${CHECKS.map((check) => `<label class="check"><input type="checkbox" />${check}</label>`).join('')}
  <output role="status"></output>
  <script>
    const count = () => {
      const done = document.querySelectorAll(':checked').length;
      const output = document.querySelector('output');
      output.className = done === ${CHECKS.length} ? 'good' : '';
      output.textContent = done + ' of ${CHECKS.length} checked';
    };
    document.addEventListener('change', count);
    count();
  </script>`;

/** What the demo tool shows, by its path: HTML. */
export const TOOL_CONTENTS: Record<string, { title: string; content: string } | undefined> = {
  'load-chart': { title: 'Load chart', content: LOAD_CHART },
  'weather-desk': { title: 'Weather desk', content: WEATHER },
  'shift-planner': { title: 'Shift planner', content: SHIFTS },
  checklists: { title: 'Checklists', content: CHECKLISTS },
};

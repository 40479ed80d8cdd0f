// Five suspects, six questions, one liar.
import { ask, ready } from './bridge.js';

const mystery = JSON.parse(document.getElementById('mystery').textContent);
const [header, main, trouble, nav] = document.body.children;

const ALLOWED_QUESTIONS = 6;
const QUESTIONS = ['Where were you?', 'Who was with you?', 'What did you see?'];
const SLOTS = [1, 2, 3];
const response_format = { type: 'text' };

/** All that is saved. The truth stays with the studio. */
let state;
let isBusy = false;

function h(tag, properties, ...children) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children.filter(Boolean));
  return element;
}

/** One thing at a time, and what goes wrong is said in words. */
async function attempt(action) {
  if (isBusy) return;
  isBusy = true;
  document.body.ariaBusy = 'true';
  trouble.textContent = '';
  try {
    await action();
  } catch (error) {
    trouble.textContent = `That didn’t work: ${error.message} Your case is safe; try again.`;
  }
  isBusy = false;
  document.body.ariaBusy = 'false';
}

const button = (label, action, properties) =>
  h('button', { onclick: () => attempt(action), ...properties }, label);
const mainButton = (label, action) => button(label, action, { className: 'main' });
const note = (text) => h('p', { className: 'note' }, text);
const face = ({ id }) => h('img', { src: `/media/faces/${id}.png?width=200`, alt: '' });
const questionsLeft = () => ALLOWED_QUESTIONS - state.asked.length;
const save = () => ask('sdk.archive.save', { game_state_data: JSON.stringify(state) });

function show(...content) {
  main.replaceChildren(...content.filter(Boolean));
  const status = state && (state.verdict ? 'Case closed' : `Questions left: ${questionsLeft()}`);
  header.replaceChildren(h('h1', {}, mystery.title), note(status || 'A mystery for five minutes'));
  nav.hidden = !state;
}

/** Writes a streamed answer into an element. Gives nothing when it was stopped. */
function stream(method, params, into, signal) {
  into.textContent = '';
  const onEvent = (event) => event.type === 'delta' && into.append(event.content);
  return ask(method, { ...params, stream: true, response_format }, { onEvent, signal });
}

async function showStart() {
  show(button('Look for my last case', showStart));
  const { game_state_data } = await ask('sdk.archive.resume');
  show(
    h('h2', {}, `Who ${mystery.deed}?`),
    note('The innocent were in pairs, and tell the truth. The culprit was alone, and lies about it.'),
    game_state_data && mainButton('Resume', () => takeUp(game_state_data)),
    (game_state_data ? button : mainButton)('New case', newCase),
  );
}

function takeUp(saved) {
  state = JSON.parse(saved);
  showSuspects();
}

async function newCase() {
  await ask('sdk.chat.reset', { reset_all: true });
  state = { number: String(Math.ceil(Math.random() * 1e6)), asked: [], solved: state?.solved ?? 0 };
  const story = h('p', { className: 'speech' });
  const stopper = new AbortController();
  const stop = h('button', { className: 'stop', onclick: () => stopper.abort() }, 'Stop the narrator');
  show(story, stop);
  try {
    await save();
    const messages = [
      { role: 'system', content: 'You narrate a cosy mystery. Set this scene.' },
      { role: 'user', content: mystery.opening },
    ];
    if (!stopper.signal.aborted) await stream('sdk.respond', { messages }, story, stopper.signal);
  } finally {
    stop.replaceWith(mainButton('Meet the suspects', showSuspects));
  }
}

const card = (suspect, action) =>
  button(
    h('span', {}, face(suspect), h('span', {}, suspect.name, h('small', {}, `with ${suspect.carries}`))),
    action,
    { className: 'suspect' },
  );

function showSuspects() {
  if (state.verdict) return showVerdict();
  show(
    h('h2', {}, `Who ${mystery.deed}?`),
    ...mystery.suspects.map((suspect) => card(suspect, () => showInterview(suspect))),
    mainButton('Name the culprit', showAccusation),
  );
}

function showInterview(suspect, said = h('p', { className: 'speech' }, '“Well? What is it?”')) {
  const keyOf = (question) => `${suspect.id} ${question}`;
  async function put(question) {
    const params = {
      character_id: suspect.id,
      session_id: `${state.number}-${suspect.id}`,
      content: question,
    };
    const { gems } = await stream('sdk.characters.respond', params, said);
    if (!state.asked.includes(keyOf(question))) state.asked.push(keyOf(question));
    said.append(h('small', {}, `${gems} gems`));
    showInterview(suspect, said);
    await save();
  }
  show(
    h('div', { className: 'portrait' }, face(suspect), h('h2', {}, suspect.name)),
    said,
    ...QUESTIONS.map((question) => {
      // Asking the same again takes none of the six.
      const isAsked = state.asked.includes(keyOf(question));
      return button(isAsked ? `${question} ✓` : question, () => put(question), {
        disabled: !isAsked && questionsLeft() === 0,
      });
    }),
    mainButton('That will be all', showSuspects),
  );
}

function showAccusation() {
  show(
    h('h2', {}, 'You may name only one.'),
    ...mystery.suspects.map((suspect) => card(suspect, () => accuse(suspect))),
  );
}

async function accuse(suspect) {
  const contexts = [{ name: 'case', content: state.number }];
  state.verdict = await ask('sdk.operators.resolve', {
    operator_key: 'verdict',
    input: suspect.id,
    contexts,
  });
  state.solved = state.verdict.is_correct ? state.solved + 1 : 0;
  showVerdict();
  await save();
}

function showVerdict() {
  const { is_correct, content } = state.verdict;
  const stars = '★'.repeat(Math.min(3, questionsLeft() + 1)).padEnd(3, '☆');
  show(
    h('h2', {}, is_correct ? `Solved! ${stars}` : 'The culprit got away.'),
    h('p', { className: 'speech' }, content),
    note(`Solved in a row: ${state.solved}. Questions that you spare earn stars.`),
    mainButton('New case', newCase),
  );
}

async function historyOf(session_id, cursor) {
  const { messages, next_cursor } = await ask('sdk.chat.messages', { session_id, cursor, limit: 4 });
  return next_cursor ? [...messages, ...(await historyOf(session_id, next_cursor))] : messages;
}

async function showNotebook() {
  const { sessions } = await ask('sdk.sessions.list');
  const pages = await Promise.all(
    sessions
      .filter(({ session_id }) => session_id.startsWith(`${state.number}-`))
      .map(async ({ session_id, character_id }) => {
        const { name } = mystery.suspects.find(({ id }) => id === character_id);
        const lines = (await historyOf(session_id)).map(({ role, content }) =>
          role === 'user' ? note(content) : h('p', {}, content),
        );
        return h('section', {}, h('h3', {}, name), ...lines);
      }),
  );
  show(h('h2', {}, 'Notebook'), ...pages, pages.length === 0 && note('Nothing yet. Go and ask somebody.'));
}

async function showSaves() {
  const { archives } = await ask('sdk.archive.list');
  show(
    h('h2', {}, 'Saved games'),
    ...SLOTS.map((slot) =>
      slotRow(
        slot,
        archives.find(({ slot_id }) => slot_id === slot),
      ),
    ),
  );
}

function slotRow(slot_id, archive) {
  const row = (...content) => h('section', { className: 'slot', ariaLabel: `Slot ${slot_id}` }, ...content);
  const change = (method, params) => ask(method, params).then(showSaves);
  if (!archive) {
    const create = () => change('sdk.archive.create', { slot_id, game_state_data: JSON.stringify(state) });
    return row(button(`Save in slot ${slot_id}`, create));
  }
  const { archive_uuid } = archive;
  const name = h('input', { value: archive.name, ariaLabel: 'Name', maxLength: 40 });
  return row(
    name,
    button('Load', async () => {
      takeUp((await ask('sdk.archive.load', { archive_uuid })).game_state_data);
      await save();
    }),
    button('Rename', () =>
      change('sdk.archive.rename', { archive_uuid, name: name.value.trim() || archive.name }),
    ),
    button('Delete', () => change('sdk.archive.delete', { archive_uuid_list: [archive_uuid] })),
  );
}

document.title = mystery.title;
document.body.style.setProperty('--accent', mystery.color);
document.body.style.setProperty('--cover', `url(/media/pictures/${mystery.id}.png)`);
nav.append(button('Suspects', showSuspects), button('Notebook', showNotebook), button('Saves', showSaves));
show(note('This game runs in the Wexly app.'));
ready.then(() => attempt(showStart));

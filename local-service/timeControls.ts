import { resetClock, setClock } from './clock';
import { addControls, userAt } from './control';
import { moveOnByADay } from './days';

addControls({
  clock: ({ now }) => (now ? setClock(now) : resetClock()),
  next_day: ({ email }) => moveOnByADay(userAt(email)),
});

import { resetClock, setClock } from '../clock';
import { moveOnByADay } from '../days';
import { addControls, userAt } from './control';

addControls({
  clock: ({ now }) => (now ? setClock(now) : resetClock()),
  next_day: ({ email }) => moveOnByADay(userAt(email)),
});

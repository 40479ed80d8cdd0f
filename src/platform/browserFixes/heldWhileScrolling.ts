// @ts-expect-error: it comes without types
import PressResponder from 'react-native-web/dist/modules/usePressEvents/PressResponder';

/**
 * Only for browsers. There, whatever scrolls ends a press, also a conversation that makes room for its next line:
 * nobody could hold a message for its menu meanwhile. Only a finger that scrolls lets go of what it held, as on a phone.
 */
let isFingerScrolling = false;
window.addEventListener('pointerdown', () => (isFingerScrolling = false), true);
// So a browser says that it takes the finger for a scroll.
window.addEventListener('pointercancel', () => (isFingerScrolling = true), true);

const { prototype } = PressResponder;
const createHandlers = prototype._createEventHandlers;
prototype._createEventHandlers = function () {
  const handlers = createHandlers.call(this);
  return {
    ...handlers,
    onResponderTerminationRequest: (event: { nativeEvent: Event }) =>
      (event.nativeEvent.type !== 'scroll' || isFingerScrolling || !this._config.onLongPress) &&
      handlers.onResponderTerminationRequest(event),
  };
};

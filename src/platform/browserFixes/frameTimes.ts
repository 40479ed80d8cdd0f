/**
 * For browsers. A frame carries the time at which it was due, and on a busy page that lies before the moment
 * it was asked for. Animations that start then would run backwards first, and what slides in would jump.
 */
const request = window.requestAnimationFrame.bind(window);

window.requestAnimationFrame = (callback) => {
  const asked = performance.now();
  return request((due) => callback(Math.max(due, asked)));
};

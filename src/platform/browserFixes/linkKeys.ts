// Only for browsers. They follow a link at Enter by its address, and the app's own links have none. Heard on the way
// down, as the controls keep the key to themselves.
document.addEventListener(
  'keydown',
  ({ key, target, repeat, altKey, ctrlKey, metaKey }) => {
    if (key !== 'Enter' || repeat || altKey || ctrlKey || metaKey) return;
    if (target instanceof HTMLElement && target.matches('[role="link"]:not([href])')) target.click();
  },
  { capture: true },
);

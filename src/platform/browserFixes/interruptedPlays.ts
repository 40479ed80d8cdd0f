// Only for browsers. The video package drops the promise of `play()`, which rejects when the video is paused or
// taken away before it has begun, or can't be loaded. The first is no failure; the player's status tells of the second.
window.addEventListener('unhandledrejection', (event) => {
  const { reason } = event;
  if (reason instanceof DOMException && /play\(\)|no supported source/.test(reason.message))
    event.preventDefault();
});

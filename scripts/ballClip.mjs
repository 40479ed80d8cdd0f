// Records the clip of the ball's splash, a moon over lanterns to four bars of a waltz: node scripts/ballClip.mjs
// (CHROMIUM names the browser, where Playwright has none of its own).
import { writeFileSync } from 'node:fs';
import { chromium } from '@playwright/test';

/**
 * Runs in the browser page, not in Node: `page.evaluate` sends only its source text across, so it
 * can use nothing from the module around it and declares all it needs within.
 */
async function record() {
  const BEAT = 0.5;
  const tune = [0, 4, 7, 12, 7, 4, 5, 9, 12, 11, 7, 2];
  const seconds = tune.length * BEAT;

  const audio = new AudioContext();
  const sound = audio.createMediaStreamDestination();
  for (const [beat, step] of tune.entries()) {
    const at = audio.currentTime + beat * BEAT;
    // Steps are semitones above 392 Hz: step 12 gives 784 Hz, an octave up.
    const tone = new OscillatorNode(audio, { type: 'triangle', frequency: 392 * 2 ** (step / 12) });
    const volume = new GainNode(audio);
    // The first of every three beats is the loudest. A note fades over two beats and so rings into
    // the next; an exponential ramp cannot end at zero, hence 0.001.
    volume.gain.setValueAtTime(beat % 3 ? 0.12 : 0.2, at).exponentialRampToValueAtTime(0.001, at + 2 * BEAT);
    tone.connect(volume).connect(sound);
    tone.start(at);
  }

  const canvas = Object.assign(document.createElement('canvas'), { width: 376, height: 472 });
  const pen = canvas.getContext('2d');
  function light(x, y, radius, color) {
    Object.assign(pen, { fillStyle: color, shadowColor: color, shadowBlur: radius });
    pen.beginPath();
    pen.arc(x, y, radius, 0, 2 * Math.PI);
    pen.fill();
  }
  function draw() {
    // One full turn in the clip's 6 seconds. Stars go through two whole turns and the lanterns
    // move by a twelfth, just the gap between two, so the last picture meets the first when the
    // clip repeats.
    const turn = (audio.currentTime / seconds) * 2 * Math.PI;
    const sky = pen.createLinearGradient(0, 0, 0, 472);
    sky.addColorStop(0, '#1B1033');
    sky.addColorStop(1, '#B3283C');
    pen.fillStyle = sky;
    pen.fillRect(0, 0, 376, 472);
    for (let star = 0; star < 40; star += 1) {
      // The radius stays between 0.4 and 1.8: `arc` throws on a negative one.
      light((star * 139) % 376, (star * star * 17) % 300, 1.1 + 0.7 * Math.sin(2 * turn + star), '#FFFFFF');
    }
    light(188, 190, 64, '#FFE9C2');
    for (let lantern = 0; lantern < 12; lantern += 1) {
      const angle = turn / 12 + (lantern * Math.PI) / 6;
      light(188 + 150 * Math.cos(angle), 320 + 30 * Math.sin(angle), 8 + 3 * Math.sin(angle), '#FFC46B');
    }
  }

  draw();
  setInterval(draw, 40);
  const tracks = [...canvas.captureStream().getTracks(), ...sound.stream.getTracks()];
  const recorder = new MediaRecorder(new MediaStream(tracks), {
    mimeType: 'video/webm;codecs=vp8,opus',
    videoBitsPerSecond: 250_000,
    audioBitsPerSecond: 32_000,
  });
  // Started without a time slice, the recorder hands over its data once, after `stop`, so the
  // first `dataavailable` holds the whole clip.
  recorder.start();
  setTimeout(() => recorder.stop(), seconds * 1000);
  const { data } = await new Promise((resolve) => recorder.addEventListener('dataavailable', resolve));
  return [...new Uint8Array(await data.arrayBuffer())];
}

/**
 * Without the flag, audio waits for a click: its clock, which also drives the drawing, would stand
 * still.
 */
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM,
  args: ['--autoplay-policy=no-user-gesture-required'],
});
const page = await browser.newPage();
writeFileSync(
  new URL('../local-service/campaigns/ball.webm', import.meta.url),
  Buffer.from(await page.evaluate(record)),
);
await browser.close();

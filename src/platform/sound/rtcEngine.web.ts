import { serviceOrigin } from '#/platform/device/serviceOrigin';
import type { RtcEngine, RtcEvents } from './rtcEngine';

/** The local service refuses a line with this code plus the reason. */
const REFUSED = 4000;

function meterOf(sound: AudioContext) {
  const node = new AnalyserNode(sound, { fftSize: 8192 });
  const samples = new Float32Array(node.fftSize);
  function read() {
    node.getFloatTimeDomainData(samples);
    const power = samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length;
    return Math.min(255, Math.round(Math.sqrt(power) * 800));
  }
  return { node, read };
}

/** A browser calls the local service: it tells it how loud the user is, and plays the clips that it is told to. */
export async function createRtcEngine(_appId: string, events: RtcEvents): Promise<RtcEngine> {
  const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
  const sound = new AudioContext();
  const [user, character] = [meterOf(sound), meterOf(sound)];
  const loudspeaker = new GainNode(sound);
  sound.createMediaStreamSource(microphone).connect(user.node);
  loudspeaker.connect(character.node).connect(sound.destination);
  let socket: WebSocket | undefined;
  let voice: AudioBufferSourceNode | undefined;

  const reports = setInterval(() => {
    if (socket?.readyState !== WebSocket.OPEN) return;
    const volume = user.read();
    socket.send(String(volume));
    events.onVolumes([
      { uid: 0, volume },
      { uid: 1, volume: character.read() },
    ]);
  }, 200);

  function hush() {
    voice?.disconnect();
    voice = undefined;
  }

  async function play(path: string) {
    const clip = new AudioBufferSourceNode(sound);
    voice = clip;
    clip.buffer = await sound.decodeAudioData(await (await fetch(serviceOrigin + path)).arrayBuffer());
    if (voice !== clip) return;
    clip.connect(loudspeaker);
    clip.start();
  }

  function leaveChannel() {
    hush();
    if (!socket) return;
    socket.onmessage = null;
    socket.onclose = null;
    socket.close();
    socket = undefined;
  }

  return {
    async joinChannel(token, channel) {
      leaveChannel();
      socket = new WebSocket(
        `${serviceOrigin.replace(/^http/, 'ws')}/rtc?${new URLSearchParams({ channel, token })}`,
      );
      socket.binaryType = 'arraybuffer';
      socket.onmessage = ({ data }) => {
        if (typeof data !== 'string') return events.onStreamMessage(new Uint8Array(data));
        const { event, path } = JSON.parse(data);
        hush();
        if (event === 'joined') events.onJoined();
        if (event === 'play') play(path).catch((error) => console.warn('The character is not heard:', error));
      };
      socket.onclose = ({ code }) => {
        leaveChannel();
        if (code > REFUSED) events.onConnectionStateChanged(5, code - REFUSED);
        else events.onConnectionStateChanged(1);
      };
    },
    leaveChannel,
    release() {
      leaveChannel();
      clearInterval(reports);
      for (const track of microphone.getTracks()) track.stop();
      void sound.close();
    },
    muteLocalAudioStream(muted) {
      for (const track of microphone.getTracks()) track.enabled = !muted;
    },
    muteAllRemoteAudioStreams(muted) {
      loudspeaker.gain.value = muted ? 0 : 1;
    },
    // A page has no earpiece to choose.
    setSpeakerphone() {},
  };
}

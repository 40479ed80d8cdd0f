import { createRtcEngine } from '#/platform/sound/rtcEngine';
import { createMessageReader, type VoiceCallTranscript } from './dataMessages';

export interface VoiceCallSessionCallbacks {
  /** May come twice for one join. */
  onConnected(): void;
  onReconnecting(): void;
  onDisconnected(reason: string): void;
  onAgoraError(code: number): void;
  onPlaybackState(state: string): void;
  onTranscript(transcript: VoiceCallTranscript): void;
  onVolumes(user: number, character: number): void;
}

interface Options {
  appId: string;
  channel: string;
  token: string;
  uid: number;
  callbacks: VoiceCallSessionCallbacks;
}

/** The channel of one call, not yet joined. */
export async function createAgoraVoiceCallSession({ appId, channel, token, uid, callbacks }: Options) {
  const read = createMessageReader();
  let isMuted = false;
  const engine = await createRtcEngine(appId, {
    onJoined: callbacks.onConnected,
    onUserOffline: () => callbacks.onDisconnected('remote_offline'),
    onError: callbacks.onAgoraError,
    onConnectionStateChanged(state, reason) {
      const why = reason === undefined ? '' : `:${reason}`;
      if (state === 1) callbacks.onDisconnected(`connection_lost${why}`);
      if (state === 3) callbacks.onConnected();
      if (state === 4) callbacks.onReconnecting();
      if (state === 5) callbacks.onDisconnected(`connection_failed${why}`);
    },
    onVolumes(speakers) {
      const others = speakers.filter((speaker) => speaker.uid).map(({ volume }) => volume || 0);
      callbacks.onVolumes(speakers.find((speaker) => speaker.uid === 0)?.volume ?? 0, Math.max(0, ...others));
    },
    onStreamMessage(data) {
      const { state, transcript } = read(data);
      if (state) callbacks.onPlaybackState(state);
      if (transcript) callbacks.onTranscript(transcript);
    },
  });
  return {
    async join() {
      await engine.joinChannel(token, channel, uid);
      // Joining publishes the microphone, whatever the user had chosen.
      engine.muteLocalAudioStream(isMuted);
    },
    leave: engine.leaveChannel,
    destroy: engine.release,
    muteLocalAudio(muted: boolean) {
      isMuted = muted;
      engine.muteLocalAudioStream(muted);
    },
    muteRemoteAudio: engine.muteAllRemoteAudioStreams,
    setSpeakerphone: engine.setSpeakerphone,
  };
}

export type VoiceCallSession = Awaited<ReturnType<typeof createAgoraVoiceCallSession>>;

import type { IRtcEngineEventHandler } from 'react-native-agora';

export interface RtcEvents {
  onJoined(): void;
  /** 1 disconnected, 3 connected, 4 reconnecting, 5 failed. */
  onConnectionStateChanged(state: number, reason?: number): void;
  onUserOffline(): void;
  onError(code: number): void;
  /** Five times a second, from 0 to 255. The user's own has the id 0. */
  onVolumes(speakers: { uid?: number; volume?: number }[]): void;
  onStreamMessage(data: Uint8Array): void;
}

/** The line of a voice call. */
export interface RtcEngine {
  /** Rejects when it is refused at once; else the events tell whether it worked. */
  joinChannel(token: string, channel: string, uid: number): Promise<void>;
  leaveChannel(): void;
  /** It reports nothing afterwards. */
  release(): void;
  muteLocalAudioStream(muted: boolean): void;
  muteAllRemoteAudioStreams(muted: boolean): void;
  setSpeakerphone(enabled: boolean): void;
}

/** A join is refused with this until the engine has left the channel, even one that it lost for good. */
const ALREADY_JOINED = -17;
/** An engine that says nothing for so long after it was told to leave has nothing more to say. */
const LEAVE_MS = 3000;

export async function createRtcEngine(appId: string, events: RtcEvents): Promise<RtcEngine> {
  const sdk = await import('react-native-agora');
  const options = {
    autoSubscribeAudio: true,
    autoSubscribeVideo: false,
    publishMicrophoneTrack: true,
    publishCameraTrack: false,
    clientRoleType: sdk.ClientRoleType.ClientRoleBroadcaster,
    channelProfile: sdk.ChannelProfileType.ChannelProfileCommunication,
  };
  let joinAgain: (() => void) | undefined;
  let leaveTimer: ReturnType<typeof setTimeout> | undefined;
  const handler: IRtcEngineEventHandler = {
    onJoinChannelSuccess: () => events.onJoined(),
    onRejoinChannelSuccess: () => events.onJoined(),
    onUserOffline: () => events.onUserOffline(),
    onConnectionStateChanged(_connection, state, reason) {
      if (joinAgain && state === sdk.ConnectionStateType.ConnectionStateDisconnected) joinAgain();
      else events.onConnectionStateChanged(state, reason);
    },
    onError: (code) => events.onError(code),
    onAudioVolumeIndication: (_connection, speakers) => events.onVolumes(speakers ?? []),
    onStreamMessage: (_connection, _uid, _stream, data) => events.onStreamMessage(data),
  };

  const engine = sdk.createAgoraRtcEngine();
  const code = engine.initialize({ appId });
  if (code < 0) throw new Error(`Unable to initialize Agora engine. (${code})`);
  engine.enableAudio();
  engine.setAudioProfile(
    sdk.AudioProfileType.AudioProfileDefault,
    sdk.AudioScenarioType.AudioScenarioAiClient,
  );
  engine.setChannelProfile(options.channelProfile);
  engine.setClientRole(options.clientRoleType);
  engine.enableLocalAudio(true);
  engine.enableAudioVolumeIndication(200, 3, true);
  engine.registerEventHandler(handler);

  return {
    async joinChannel(token, channel, uid) {
      let result = engine.joinChannel(token, channel, uid, options);
      if (result === ALREADY_JOINED) {
        // On its way back by itself it is left alone.
        if (engine.getConnectionState() === sdk.ConnectionStateType.ConnectionStateReconnecting) return;
        await new Promise<void>((resolve) => {
          joinAgain = resolve;
          leaveTimer = setTimeout(resolve, LEAVE_MS);
          engine.leaveChannel();
        });
        clearTimeout(leaveTimer);
        joinAgain = undefined;
        result = engine.joinChannel(token, channel, uid, options);
      }
      if (result < 0) throw new Error(`The channel was not joined (${result})`);
      engine.enableLocalAudio(true);
      engine.updateChannelMediaOptions(options);
    },
    leaveChannel: () => engine.leaveChannel(),
    release() {
      clearTimeout(leaveTimer);
      engine.unregisterEventHandler(handler);
      engine.release();
    },
    muteLocalAudioStream: (muted) => engine.muteLocalAudioStream(muted),
    muteAllRemoteAudioStreams: (muted) => engine.muteAllRemoteAudioStreams(muted),
    setSpeakerphone(enabled) {
      engine.setEnableSpeakerphone(enabled);
      engine.setDefaultAudioRouteToSpeakerphone(enabled);
    },
  };
}

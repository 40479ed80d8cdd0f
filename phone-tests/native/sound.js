jest.mock('expo-audio', () => {
  const { useState } = require('react');
  const nativeObject = require('../support/nativeObject');
  const granted = async () => ({ granted: true, status: 'granted' });
  // Its sound never comes: until then Android reports neither playing nor a pause.
  const playback = {
    isLoaded: false,
    isBuffering: true,
    playing: false,
    paused: true,
    currentTime: 0,
    duration: 0,
  };
  const recording = { canRecord: false, isRecording: false, durationMillis: 0 };
  const createAudioPlayer = () => nativeObject('play pause replace seekTo remove release', playback);
  function AudioRecorder() {
    return nativeObject('prepareToRecordAsync record stop release', {
      uri: null,
      getStatus: () => recording,
    });
  }
  return {
    ...jest.requireActual('expo-audio/build/RecordingConstants'),
    AudioModule: { AudioRecorder },
    createAudioPlayer,
    useAudioPlayer: () => useState(createAudioPlayer)[0],
    useAudioPlayerStatus: () => playback,
    useAudioRecorder: () => useState(AudioRecorder)[0],
    useAudioRecorderState: () => recording,
    setAudioModeAsync: jest.fn(async () => {}),
    getRecordingPermissionsAsync: jest.fn(granted),
    requestRecordingPermissionsAsync: jest.fn(granted),
  };
});

// The package's own code runs; its engine takes every call and reports nothing.
jest.mock('react-native-agora/lib/commonjs/specs', () => ({
  __esModule: true,
  default: {
    newIrisApiEngine: () => true,
    destroyIrisApiEngine: () => true,
    callApi: jest.fn(() => '{"result":0}'),
    pipDispose() {},
    addListener() {},
    removeListeners() {},
  },
}));

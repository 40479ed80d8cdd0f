import { createStore } from 'zustand/vanilla';
import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import { showAlert } from '#/platform/showAlert';
import { openMicrophoneSettings } from '#/platform/sound/microphone';
import { type SoundRecorder, startRecording } from '#/platform/sound/soundRecorder';
import { ensureMicPermission } from '#/voice/ensureMicPermission';
import { stopAllAudio } from '#/voice/playback';
import { deleteLocalRecording } from './recognition';

const SAMPLE_MS = 100;
const SHORTEST_MS = 1000;
const LONGEST_MS = 120_000;

export interface Recording {
  uri: string;
  durationMillis: number;
}

export interface HoldHandlers {
  /** The microphone is allowed, and about to open: the time to put a keyboard away. */
  beforeRecording?: () => unknown;
  /** A recording that is to be sent. Its file is the receiver's, to keep or to delete. */
  onRecorded: (recording: Recording) => unknown;
}

interface HoldState {
  /** From the start of a hold until its recording is handed on or dropped; no other begins meanwhile. */
  isBusy: boolean;
  isPanelVisible: boolean;
  isRecording: boolean;
  /** The finger is where letting go cancels. */
  cancelZone: boolean;
  /** In decibels. */
  metering?: number;
}

const IDLE: HoldState = {
  isBusy: false,
  isPanelVisible: false,
  isRecording: false,
  cancelZone: false,
  metering: undefined,
};

/**
 * What holding a control to talk does, told in the order in which it happens. The finger may lift during any of
 * its waits. Its state is a store, so that a level draws nothing but the panel.
 */
export class HoldToTalk {
  readonly store = createStore(() => IDLE);
  /** How the hold ended; nothing while the finger is down. */
  private lift?: { cancelled: boolean };
  private wake?: () => void;

  constructor(private handlers: HoldHandlers) {}

  setHandlers(handlers: HoldHandlers): void {
    this.handlers = handlers;
  }

  start = async (): Promise<void> => {
    if (this.store.getState().isBusy) return;
    this.lift = undefined;
    this.store.setState({ isBusy: true });
    const recorder = await this.open().catch((error) => {
      logFailure('Recording failed:', error);
      this.store.setState({ isPanelVisible: false });
      showAlert(i18n.t('Recording failed. Please try again.'));
    });
    const recording = recorder && (await this.record(recorder));
    this.store.setState(IDLE);
    if (recording) await this.handlers.onRecorded(recording);
  };

  end = (cancelled: boolean): void => {
    this.lift ??= { cancelled };
    this.store.setState({ isPanelVisible: false });
    this.wake?.();
  };

  setCancelZone = (cancelZone: boolean): void => this.store.setState({ cancelZone });

  private async open(): Promise<SoundRecorder | undefined> {
    const permission = await ensureMicPermission();
    if (permission === 'denied') {
      showAlert(i18n.t('Microphone permission is required for recording.'), '', [
        { text: i18n.t('Cancel'), style: 'cancel' },
        { text: i18n.t('Settings'), onPress: () => openMicrophoneSettings().catch(() => {}) },
      ]);
    }
    // Whoever has just answered the system's question is no longer holding.
    if (permission !== 'granted' || this.lift) return undefined;
    await this.handlers.beforeRecording?.();
    if (this.lift) return undefined;
    stopAllAudio();
    this.store.setState({ isPanelVisible: true });
    return startRecording();
  }

  /** Until the finger lifts, the time is up or the system takes the microphone. */
  private async record(recorder: SoundRecorder): Promise<Recording | undefined> {
    let durationMillis = 0;
    while (!this.lift) {
      await new Promise<void>((resolve) => {
        this.wake = resolve;
        setTimeout(resolve, SAMPLE_MS);
      });
      const { isRecording, metering, durationMillis: sampled } = recorder.sample();
      durationMillis = Math.max(durationMillis, sampled);
      this.store.setState({ isRecording, metering });
      if (!isRecording || durationMillis >= LONGEST_MS) this.end(this.store.getState().cancelZone);
    }

    const isWanted = !this.lift.cancelled && durationMillis >= SHORTEST_MS;
    try {
      const uri = await recorder.stop();
      if (uri && isWanted) return { uri, durationMillis };
      await deleteLocalRecording(uri);
    } catch (error) {
      logFailure('The recording could not be ended:', error);
      if (isWanted) showAlert(i18n.t('Send failed. Please try again.'));
    }
    return undefined;
  }
}

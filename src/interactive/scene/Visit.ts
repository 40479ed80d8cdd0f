import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { sendEvent } from '#/analytics/sendEvent';
import { removeChatDraft } from '#/chatdata/state/chatDrafts';
import { logFailure } from '#/net/logFailure';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import type { SceneListener } from './Scene';

/** Counts and reports the rounds, gems and time of one visit to a scene. */
export class Visit implements SceneListener {
  roundCount = 0;
  private roleCardId = '';
  private sessionId = '';
  private hasClearedChatDraft = false;
  /** The present time in the foreground. */
  private stretch?: { startedAt: number; image: number; message: number };

  constructor(
    private readonly characterId: string,
    private readonly sourceType: string,
  ) {}

  async identify(userId: string): Promise<void> {
    try {
      this.sessionId = await digestStringAsync(CryptoDigestAlgorithm.SHA256, `${Date.now()}${userId}`);
    } catch (error) {
      logFailure('Failed to name the visit:', error);
    }
  }

  setRoleCard(id = ''): void {
    this.roleCardId = id;
  }

  beginStretch(): void {
    this.stretch = { startedAt: Date.now(), image: 0, message: 0 };
  }

  endStretch(): void {
    const { stretch } = this;
    this.stretch = undefined;
    if (!stretch || !this.sessionId) return;
    sendEvent('chat_cinema_page_duration_exposure', {
      session_id: this.sessionId,
      page_duration: Math.floor((Date.now() - stretch.startedAt) / 1000),
      rounds: this.roundCount,
      total_gems: stretch.image + stretch.message,
      image_gems: stretch.image,
      message_gems: stretch.message,
      character_id: this.characterId,
      source_type: this.sourceType,
    });
  }

  onMove(option_type: 'preset' | 'custom'): void {
    this.roundCount += 1;
    sendEvent('chat_cinema_option_click', {
      session_id: this.sessionId,
      option_type,
      round_number: this.roundCount,
      model_name: useConfigPersistStore.getState().chatModelName ?? '',
      character_id: this.characterId,
      user_role_id: this.roleCardId,
    });
  }

  onRoundSent(): void {
    if (this.hasClearedChatDraft) return;
    this.hasClearedChatDraft = true;
    removeChatDraft(this.characterId);
    AppEventEmitter.emit('setInputMessage', { characterId: this.characterId, text: '' });
  }

  onGems(kind: 'message' | 'image', gems: number): void {
    // A round counts for the relationship as a reply does.
    if (kind === 'message') {
      AppEventEmitter.emit('RELATIONSHIP_STATS_REFRESH', { characterId: this.characterId });
    }
    if (this.stretch) this.stretch[kind] += gems;
  }
}

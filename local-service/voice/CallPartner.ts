import { randomUUID } from 'node:crypto';
import type { WebSocket } from 'ws';
import type { Character } from '../catalogue/types';
import { pause } from '../endpoint';
import { storedUrl } from '../uploads/uploads';
import { speak } from './speech';
import { soundOf, spokenPart, voiceParamOf } from './voices';

const VOICE_VOLUME = 28;
/** In reports of the user's volume, of which five come in a second. */
const TALKING_OVER = 3;
const FINISHED = 4;
const THINKING_MS = 600;
const WAV_BYTES_PER_MS = 32;
const PART_LENGTH = 120;

/** The character's side of a line. It understands no words: it hears only whether the user is talking. */
export class CallPartner {
  private turn?: AbortController;
  private loud = 0;
  private quiet = 0;
  private isUserTalking = false;

  constructor(
    private readonly socket: WebSocket,
    private readonly character: Character,
    /** Outlasts a line that drops. */
    private readonly talk: { turns: number },
  ) {
    socket.on('message', (volume) => this.listen(Number(String(volume))));
    socket.on('close', () => this.turn?.abort());
    socket.send(JSON.stringify({ event: 'joined' }));
    if (talk.turns === 0) void this.answer();
  }

  private listen(volume: number): void {
    const isLoud = volume >= VOICE_VOLUME;
    this.loud = isLoud ? this.loud + 1 : 0;
    this.quiet = isLoud ? 0 : this.quiet + 1;
    if (this.turn && this.loud >= TALKING_OVER) this.fallSilent();
    if (this.turn) return;
    this.isUserTalking ||= isLoud;
    if (!this.isUserTalking || this.quiet < FINISHED) return;
    this.isUserTalking = false;
    this.tell({ object: 'user.transcription', text: '…', final: true });
    void this.answer();
  }

  private async answer(): Promise<void> {
    const { character } = this;
    this.turn = new AbortController();
    const { signal } = this.turn;
    // On the phone nobody is told a whole story at once.
    const lines = character.lines
      .map((line) => spokenPart(line.split('\n\n')[0]!, character).replace(/["“”]/g, ''))
      .filter(Boolean);
    const turn_id = this.talk.turns++;
    const text = (turn_id > 0 && lines[turn_id % lines.length]) || `Hello, ${character.name} speaking.`;
    this.tellState('thinking');
    try {
      const [{ key, wav }] = await Promise.all([
        speak(text, soundOf(voiceParamOf(character)!)),
        pause(THINKING_MS, signal),
      ]);
      if (signal.aborted) return;
      this.tellState('speaking');
      this.socket.send(JSON.stringify({ event: 'play', path: storedUrl(key, '') }));
      const words = text.split(' ');
      const line = { object: 'assistant.transcription', message_id: randomUUID(), turn_id, turn_seq_id: 0 };
      for (let count = 1; count <= words.length && !signal.aborted; count += 1) {
        this.tell({ ...line, text: words.slice(0, count).join(' '), is_final: count === words.length });
        await pause(wav.length / WAV_BYTES_PER_MS / words.length, signal);
      }
      // The client began a little later.
      await pause(300, signal);
    } catch (error) {
      console.error('The character could not speak:', error);
    }
    if (!signal.aborted) this.fallSilent();
  }

  private fallSilent(): void {
    this.turn?.abort();
    this.turn = undefined;
    this.socket.send(JSON.stringify({ event: 'stop' }));
    this.tellState('listening');
  }

  private tellState(state: string): void {
    this.tell({ object: 'message.state', state });
  }

  /** What is short goes whole; the rest in parts, the last one first. */
  private tell(message: object): void {
    const payload = Buffer.from(JSON.stringify(message));
    const chunks = payload.toString('base64').match(new RegExp(`.{1,${PART_LENGTH}}`, 'g'))!;
    const id = randomUUID();
    const parts = chunks.map((chunk, at) => Buffer.from(`${id}|${at + 1}|${chunks.length}|${chunk}`));
    for (const part of parts.length > 1 ? [...parts].reverse() : [payload]) this.socket.send(part);
  }
}

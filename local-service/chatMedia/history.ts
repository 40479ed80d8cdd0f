import type { Conversation, PlacedMaterial, StoredMessage } from '../chat/Conversation';
import { addressesOf, type Material } from './materials';

/** Gives a material the conversation's next number, below the newest reply. */
export function place(conversation: Conversation, material: Material): PlacedMaterial {
  const reply = conversation.messages.findLast(
    ({ sender_type, content_type }) => sender_type !== 'user' && content_type === 'text',
  );
  const placed = {
    material,
    below: reply?.sequence ?? 1,
    sequence: conversation.nextNumber(),
    isPending: true,
  };
  conversation.media.push(placed);
  return placed;
}

const isPolaroid = ({ material }: PlacedMaterial) => material.shot.form === 'polaroid';

export const finishedIn = (conversation: Conversation): PlacedMaterial[] =>
  conversation.media.filter(({ material, isPending }) => !isPending && !material.isDeleted);

export function itemOf(placed: PlacedMaterial, origin: string) {
  const { material, sequence, isPending } = placed;
  const { url, watermark_url } = addressesOf(material, origin);
  return {
    sequence,
    material_id: material.id,
    created_at: material.createdAt,
    pending: isPending,
    ...(isPending ? { loading_variant: 'polaroid' } : { url, watermark_url }),
    ...(isPolaroid(placed) && { media_source: 'polaroid' }),
  };
}

/** Messages with what was made below them. Of what is still being made, only polaroids show. */
export function withMedia(conversation: Conversation, messages: StoredMessage[], origin: string) {
  const shown = conversation.media.filter(
    (placed) => !placed.material.isDeleted && (!placed.isPending || isPolaroid(placed)),
  );
  return messages.map((message) => {
    const record = { ...message };
    for (const placed of shown.filter(({ below }) => below === message.sequence)) {
      const list = `${placed.material.type}_media_items` as const;
      record[list] = [...(record[list] ?? []), itemOf(placed, origin)];
    }
    return record;
  });
}

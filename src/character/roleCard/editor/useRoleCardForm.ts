import { useEffect, useState } from 'react';
import { noPickedPicture } from '#/create/picture/pickedPicture';
import { getCreateStore } from '#/create/stores/useCreateStore';
import { useFields } from '#/lib/useFields';
import type { RoleCardInfo } from '#/net/types';
import { formOfCard, type RoleCardForm } from './roleCardForm';

/** What stands in the editor: what was typed or chosen, over the card as it was last read. */
export function useRoleCardForm(stored: RoleCardInfo | null | undefined, startsAsDefault: boolean) {
  const [changes, setChanges] = useState<Partial<RoleCardForm>>({});
  const change = (fields: Partial<RoleCardForm>) => setChanges((before) => ({ ...before, ...fields }));

  // The picture pages leave their choice here.
  const pictures = getCreateStore(false, 'role_card');
  const { avatarImageKey: role_pic, avatarImage: role_pic_url } = useFields(
    pictures,
    'avatarImageKey',
    'avatarImage',
  );
  useEffect(() => () => pictures.getState().resetForNewCreate(), [pictures]);
  const typed = { ...changes, ...(role_pic && { role_pic, role_pic_url }) };

  function removePicture() {
    pictures.setState({ ...noPickedPicture, avatarImage: '', avatarImageKey: '' });
    change({ role_pic: '', role_pic_url: '' });
  }

  return {
    form: { ...formOfCard(stored ?? { make_default: startsAsDefault }), ...typed },
    typed,
    change,
    removePicture,
  };
}

export type RoleCardEditing = ReturnType<typeof useRoleCardForm>;

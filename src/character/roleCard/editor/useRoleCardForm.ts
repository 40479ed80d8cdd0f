import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { useCreateStore } from '#/create/stores/useCreateStore';
import type { RoleCardInfo } from '#/net/types';
import { formOfCard, type RoleCardForm } from './roleCardForm';

/**
 * What stands in the editor. `stored` is the card as it was read: `undefined` until the read has answered.
 * Its first arrival replaces what was typed; a later one only fills a form that nobody has touched.
 */
export function useRoleCardForm(stored: RoleCardInfo | null | undefined, startsAsDefault: boolean) {
  const [draft, setDraft] = useState(() => ({
    form: formOfCard(stored ?? { make_default: startsAsDefault }),
    isTouched: false,
  }));
  const [known, setKnown] = useState(stored);
  if (stored !== undefined && stored !== known) {
    setKnown(stored);
    if (stored && (known === undefined || !draft.isTouched)) {
      setDraft({ form: formOfCard(stored), isTouched: false });
    }
  }

  const change = (fields: Partial<RoleCardForm>) =>
    setDraft(({ form }) => ({ form: { ...form, ...fields }, isTouched: true }));

  // The picture pages leave their choice here.
  const pictures = useCreateStore(false, 'role_card');
  const chosenKey = useStore(pictures, (state) => state.avatarImageKey);
  const chosenAddress = useStore(pictures, (state) => state.avatarImage);
  const take = useEffectEvent(change);
  useEffect(() => {
    if (chosenKey) take({ role_pic: chosenKey });
    if (chosenAddress) take({ role_pic_url: chosenAddress });
  }, [chosenKey, chosenAddress]);
  useEffect(() => () => pictures.getState().resetForNewCreate(), [pictures]);

  function removePicture() {
    pictures.setState({
      localImage: '',
      uploadImage: '',
      uploadImageKey: '',
      avatarImage: '',
      avatarImageKey: '',
    });
    change({ role_pic: '', role_pic_url: '' });
  }

  return { form: draft.form, change, removePicture };
}

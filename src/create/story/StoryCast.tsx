import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import User from 'lucide-react-native/icons/user';
import { StyleSheet } from 'react-native';
import { AddTile, CastList, MemberTile } from '#/create/pieces/castTiles';
import { RoundButton } from '#/create/pieces/RoundButton';
import { toCastFields, userRoleFields } from '#/create/stores/sharedFields';
import { useStoryStore } from '#/create/stores/useStoryStore';
import type { StoryCastEntry } from '#/create/types';
import { useCreatePage, useCreateParams } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';

/** Who plays in the story, the user among them. From a stored story nobody is removed here. */
export function StoryCast() {
  const { t } = useTranslation();
  const { isEdit } = useCreateParams();
  const { jumpTo, navigateTo } = useCreatePage();
  const store = useStoryStore(!!isEdit);
  const { id_list, user_role_name, user_role_image_url } = useFields(
    store,
    'id_list',
    'user_role_name',
    'user_role_image_url',
  );
  const remove = (member: StoryCastEntry) =>
    store.setState(toCastFields(id_list.filter((other) => other !== member)));
  const editRole = () => navigateTo('CreateStoryUser', { isEdit });

  return (
    <CastList
      count={id_list.length + (user_role_name ? 1 : 0)}
      notes={[t("Stories with other users' characters can only be private.")]}
    >
      {id_list.map((member) => (
        <MemberTile
          key={member.character_id}
          name={member.nickname}
          imageUrl={member.image_url}
          onRemove={isEdit ? undefined : () => remove(member)}
        />
      ))}
      <AddTile
        icon={Plus}
        label={t('Character')}
        onPress={() => jumpTo('CreateStoryCharacter', { isEdit })}
      />
      {user_role_image_url ? (
        <MemberTile
          name={t('User')}
          imageUrl={user_role_image_url}
          onRemove={isEdit ? undefined : () => store.setState(userRoleFields)}
        >
          <RoundButton
            icon={Pencil}
            label={`${t('Edit')} ${t('User')}`}
            onPress={editRole}
            style={styles.edit}
          />
        </MemberTile>
      ) : (
        <AddTile icon={User} label={t('User')} onPress={editRole} />
      )}
    </CastList>
  );
}

const styles = StyleSheet.create({ edit: { position: 'absolute', right: 0, bottom: 0 } });

import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import BaseModal from '#/ui/overlays/BaseModal';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

type Draw = (open: boolean, close: () => void) => ReactNode;

const dialogs: [string, Draw][] = [
  [
    'Confirmation',
    (open, close) => (
      <WexlyModal
        open={open}
        title={i18nKey('Delete This Character?')}
        content="This action is **permanent** and cannot be reversed."
        okBtnText="Delete"
        okBtnStyle={{ color: colors.errorText }}
        onCancel={close}
        onConfirm={close}
        onClose={close}
      />
    ),
  ],
  [
    'In a character’s colour, as an overlay',
    (open, close) => (
      <WexlyModal
        open={open}
        mode="portal"
        portalName="TintedDemo"
        primaryColor="#3B5E6B"
        content="Start a new chat from here? Your current chat will be saved."
        second_content="Your Relationship Level will reset to the beginning in the new chat."
        okBtnText="Start from here"
        loading
        hideCloseButton={false}
        onCancel={close}
        onConfirm={close}
        onClose={close}
      />
    ),
  ],
  ['Footer of its own, dark behind', (open, close) => <NameDialog open={open} close={close} />],
  [
    'Notice',
    (open, close) => (
      <CommonNoticeModal
        open={open}
        title="Save to Profile Page?"
        description="This will save the role card to your profile for future chats. You can change this later."
        confirmButtonText="Save"
        showActionButton
        actionButtonText="Later"
        buttonDirection="row"
        onAction={close}
        onClose={close}
      />
    ),
  ],
  [
    'Notice that waits, as an overlay',
    (open, close) => (
      <CommonNoticeModal
        open={open}
        mode="portal"
        description="Your current chat will be saved in Saved Chats. Choose where to start for the new chat."
        second_description="Your Relationship Level will reset to the beginning."
        confirmButtonText="From the beginning"
        showActionButton
        actionButtonText="From the last message"
        onAction={() => {}}
        onConfirm={() => {}}
        onClose={close}
        loading
      />
    ),
  ],
  [
    'Bare overlay',
    (open, close) => (
      <BaseModal open={open} onClose={close}>
        <View style={styles.box}>
          <Text style={styles.text}>Escape closes it; a tap beside it does nothing.</Text>
        </View>
      </BaseModal>
    ),
  ],
];

function NameDialog({ open, close }: { open: boolean; close: () => void }) {
  const [name, setName] = useState('');
  return (
    <WexlyModal
      open={open}
      mode="portal"
      portalName="NameDemo"
      blurBackground
      title={i18nKey('What should they call you?')}
      content={<WexlyInput placeholder="Name" value={name} onChangeText={setName} />}
      contentStyle={{ alignSelf: 'stretch' }}
      footer={<WexlyButton text="Got it" onPress={close} block />}
      onClose={close}
    />
  );
}

export function DialogsDemo() {
  const [open, setOpen] = useState<string>();
  return (
    <DemoPage>
      <Section title="Each opens one">
        {dialogs.map(([name, draw]) => (
          <View key={name}>
            <WexlyButton text={name} type="secondary" onPress={() => setOpen(name)} />
            {draw(open === name, () => setOpen(undefined))}
          </View>
        ))}
      </Section>
    </DemoPage>
  );
}

const styles = StyleSheet.create({
  box: { margin: 24, padding: 24, borderRadius: 12, backgroundColor: colors.base },
  text: { color: colors.text },
});

/*
 * Opens share sheets and media viewers from buttons, one at a time. The overlays are all mounted
 * from the start. A button stores its own name in state, the overlay that compares equal to that
 * name becomes visible, and each one's onClose clears the name again.
 */
import { useState } from 'react';
import { ShareCharacter } from '#/character/ShareCharacter';
import { BaseShareModal } from '#/media/sharing/BaseShareModal';
import { shareOnPlatform } from '#/media/sharing/sharePlatforms';
import { GeneralMediaViewer } from '#/media/viewers/GeneralMediaViewer';
import { MediaPreview } from '#/media/viewers/MediaPreview';
import { serviceOrigin } from '#/platform/device/serviceOrigin';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { DemoPage, Section } from './Section';

/** Files of the local service. */
const file = (path: string) => `${serviceOrigin}/media/${path}`;

/**
 * A key is the button's label, the value that opens the viewer and the viewer's title. It must
 * therefore differ from the names of the two share sheets, or one press would open both. The
 * values are spread last into GeneralMediaViewer, so a prop set here would win over one set there.
 */
const viewers = {
  Picture: { mediaUrl: file('shots/1801_1.png') },
  Video: { mediaUrl: file('clips/1801_1.mp4') },
  'Mystery picture': { mediaUrl: file('shots/1801_2.png'), isMystery: true },
  'Mystery video': { mediaUrl: file('clips/1801_1.mp4'), isMystery: true },
  'Being prepared': {},
  Failed: { errorConfig: { description: 'It drifted away.', gemAmount: 100 } },
};

export function SharingDemo() {
  // Undefined means that nothing is open. One name instead of a flag for each overlay rules out
  // two being visible together.
  const [open, setOpen] = useState<string>();
  const [isPlain, setPlain] = useState(false);
  const close = () => setOpen(undefined);
  // The label doubles as the name to open, so the texts passed here must match the comparisons
  // below letter for letter.
  const buttons = (names: string[]) =>
    names.map((name) => (
      <WexlyButton key={name} text={name} type="secondary" onPress={() => setOpen(name)} />
    ));
  // Off, the switch gives the marked clip; on, the plain one. Preview and sharing both use this
  // address, so what is sent is what was shown.
  const video = file(isPlain ? 'clips/1801_1.mp4' : 'clips/1801_1_marked.mp4');

  return (
    <DemoPage>
      <Section title="Share sheets">{buttons(['Share a character', 'Share a video'])}</Section>
      <Section title="Viewers">{buttons(Object.keys(viewers))}</Section>
      <ShareCharacter
        visible={open === 'Share a character'}
        onClose={close}
        character_id="1801"
        nickname="Marisol"
        image_url={file('pictures/1801.png')}
        face_url={file('faces/1801.png')}
      />
      <BaseShareModal
        visible={open === 'Share a video'}
        onClose={close}
        title="Share Video"
        subtitle="With the usual platforms."
        rewardAmount={20}
        previewContent={<MediaPreview url={video} contentType="video" />}
        onDefaultPlatformPress={(id) => shareOnPlatform(id, video)}
        showWatermarkSwitch
        watermarkValue={isPlain}
        onWatermarkChange={setPlain}
      />
      {Object.entries(viewers).map(([name, viewer]) => (
        <GeneralMediaViewer key={name} visible={open === name} onClose={close} title={name} {...viewer} />
      ))}
    </DemoPage>
  );
}

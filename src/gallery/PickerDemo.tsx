/*
 * Lets the user pick a picture and crop it to one of three frames, or pick a video, and shows what
 * came of it. Each button starts an async function and hands its promise to show, which turns
 * success, cancelling and failure alike into one result object for the last section.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { CropperHost } from '#/media/cropper/CropperHost';
import { cropPicture, FACE_FRAME, PORTRAIT_FRAME } from '#/media/cropper/cropPicture';
import type { CropFrame } from '#/media/cropper/useCropRequest';
import { getImageSize } from '#/media/pictureFiles';
import { pickPicture, pickVideo } from '#/platform/files/mediaPicker';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { textStyles } from '#/ui/theme/textStyles';
import { DemoPage, Section } from './Section';

/**
 * The keys are the button labels; the values go to cropPicture unchanged.
 */
const frames: Record<string, CropFrame> = { Fixed: PORTRAIT_FRAME, Round: FACE_FRAME, Free: 'free' };

export function PickerDemo() {
  const [result, setResult] = useState<{ text: string; uri?: string }>({ text: 'Nothing yet' });
  // Takes a promise that is already running. Undefined becomes "Cancelled" and a rejection becomes
  // its message, so no press ends without a text. The whole object is replaced, so an earlier
  // picture disappears when the new outcome has no uri.
  const show = (outcome: Promise<typeof result | undefined>) =>
    outcome.then(
      (shown) => setResult(shown ?? { text: 'Cancelled' }),
      (error: Error) => setResult({ text: error.message }),
    );

  async function pickAndCrop(frame: CropFrame) {
    const picked = await pickPicture();
    const uri = picked && (await cropPicture(picked.uri, frame));
    // Covers both early ends: nothing was picked, in which case the cropper is never asked, or the
    // crop gave no uri.
    if (!uri) return undefined;
    // Measures the cropped file, not the picked one, so the text tells the size that the frame
    // produced.
    const { width, height } = await getImageSize(uri);
    return { uri, text: `${width} × ${height}` };
  }

  async function describeVideo() {
    const video = await pickVideo();
    // Without a video its empty value is passed on, and show reports it as cancelled.
    return video && { text: `${video.mimeType}, ${video.fileSize} bytes` };
  }

  return (
    <DemoPage>
      <Section title="A picture, then its frame">
        {Object.entries(frames).map(([name, frame]) => (
          <WexlyButton key={name} text={name} type="secondary" onPress={() => show(pickAndCrop(frame))} />
        ))}
      </Section>
      <Section title="A video">
        <WexlyButton text="Video" type="secondary" onPress={() => show(describeVideo())} />
      </Section>
      <Section title="Result">
        <Text style={textStyles.body}>{result.text}</Text>
        {result.uri && <Image source={{ uri: result.uri }} contentFit="contain" style={styles.result} />}
      </Section>
      <CropperHost />
    </DemoPage>
  );
}

/**
 * A picture given by uri has no size of its own in the layout, so without a height it would
 * collapse.
 */
const styles = StyleSheet.create({ result: { height: 320 } });

// How smoothly the halo and the waveform follow the microphone.
import { openPhone, timeFrames } from './kit/phone.mjs';
import { reportFrames } from './kit/report.mjs';
import { newUser } from './kit/service.mjs';

const RECORDING_MS = 5000;

export async function measure(browser, address) {
  const phone = await openPhone(browser, (await newUser(address)).token);
  const { page, session } = phone;
  await page.context().grantPermissions(['microphone']);
  await page.goto(`${address}/chat/detail?characterId=1101`);
  const microphone = page.getByRole('button', { name: 'Voice input' });
  await microphone.hover();
  const { x, y, width, height } = await microphone.boundingBox();
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await page.getByTestId('recording').waitFor();

  await phone.slowDown();
  const frames = await timeFrames(phone, () => page.waitForTimeout(RECORDING_MS));
  await phone.close();
  reportFrames('Recording a voice message', frames);
}

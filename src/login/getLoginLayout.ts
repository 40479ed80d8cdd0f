import type { EdgeInsets } from 'react-native-safe-area-context';
import type { KeyboardSpace } from '#/platform/keyboard/useKeyboard';

/** A keyboard counts from this height on; less is the bar that a hardware keyboard leaves on screen. */
const LEAST_KEYBOARD = 100;
const LEAST_ROOM = 8;
const LEAST_LOGO = 48;

const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));

/**
 * Where the login screen's parts stand, in points: from the top a gap, the logo, a gap, the form, what is left,
 * the footer. While somebody types, logo and form stand right above the keyboard and the footer is gone.
 * `taken` is what the first step needs, which is more in small windows, long languages and large letters.
 */
export function getLoginLayout(
  { windowHeight, keyboardHeight }: KeyboardSpace,
  insets: Pick<EdgeInsets, 'top' | 'bottom'>,
  taken = { form: 0, footer: 0 },
) {
  const top = insets.top;
  const bottom = Math.max(0, insets.bottom);
  const scale = clamp(Math.max(1, windowHeight - top - bottom) / 812, 0.85, 1.15);
  const scaled = (size: number) => Math.round(size * scale);

  const typing = keyboardHeight > LEAST_KEYBOARD;
  const logo = Math.round(clamp(156 * scale, 148, 187));
  const formHeight = Math.max(214, scaled(248));
  const bottomHeight = typing ? 0 : Math.max(112, scaled(120));
  const containerBottom = typing ? 0 : Math.max(16, bottom + 8);
  const keyboardFormGap = scaled(16);

  const free = typing
    ? windowHeight - keyboardHeight - top - bottom - logo - keyboardFormGap - formHeight
    : windowHeight -
      top -
      logo -
      Math.max(formHeight, taken.form) -
      Math.max(bottomHeight, taken.footer) -
      containerBottom;
  const shownLogo = logo + Math.min(0, free - LEAST_ROOM);
  const room = Math.max(LEAST_ROOM, free);

  return {
    typing,
    top,
    topGap: typing ? Math.round(room) : room / 3,
    // On a small screen the logo gives way, so that the fields stay in sight.
    logoSize: shownLogo < LEAST_LOGO ? 0 : shownLogo,
    formGap: typing ? keyboardFormGap : room / 3,
    formHeight,
    bottomHeight,
    containerBottom,
    socialGap: scaled(32),
    emailCodeGap: scaled(22),
    emailLoginGap: scaled(28),
    backBottom: scaled(20),
    termsTopGap: scaled(24),
  };
}

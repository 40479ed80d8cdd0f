import type { ReactElement } from 'react';
import type { ToastRequest } from './showToast';
import { WexlyToast } from './WexlyToast';
import { WexlyToast2 } from './WexlyToast2';
import { WexlyToastCompact } from './WexlyToastCompact';

export type ToastConfig = Record<ToastRequest['type'], (toast: ToastRequest) => ReactElement>;

const lines = ({ type, text1, text2, hideIcon }: ToastRequest) => (
  <WexlyToast type={type} text={[text1, text2].filter(Boolean).join('\n')} hideIcon={hideIcon} />
);

/** What draws each type of toast. */
export const wexlyToastConfig: ToastConfig = {
  success: lines,
  info: lines,
  error: lines,
  success2: ({ text1, text2 }) => <WexlyToast2 type="success" title={text1} text={text2} />,
  successCompact: ({ text1, text2 }) => <WexlyToastCompact type="success" title={text1 || text2} />,
};

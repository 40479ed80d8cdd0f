import type { ReactNode } from 'react';

/** Lines on a square of 32, in the colour of the text around them. */
const icon = (lines: string, ground?: ReactNode) => () => (
  <svg className="icon" viewBox="0 0 32 32" aria-hidden="true">
    {ground}
    <path
      d={lines}
      fill="none"
      stroke="currentColor"
      strokeWidth={1.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </svg>
);

const disc = (fill: string, opacity = 1) => <circle cx={16} cy={16} r={16} fill={fill} opacity={opacity} />;
const ring = (radius: number, y = 16) =>
  `M${16 - radius} ${y}a${radius} ${radius} 0 1 0 ${radius * 2} 0a${radius} ${radius} 0 1 0 ${-radius * 2} 0`;

export const BackIcon = icon('M19 8l-8 8 8 8');
export const SettingIcon = icon('M10 11h12M10 16h12M10 21h12', disc('black', 0.2));
export const ModelIcon = icon('M16 7l8 4.5v9L16 25l-8-4.5v-9zM12.5 14.5h7l-2-2M19.5 17.5h-7l2 2');
export const RoleCardIcon = icon(`${ring(3.5, 12.5)}M9.5 23.5c0-6.5 13-6.5 13 0`);
export const SendIcon = icon(`${ring(12)}M16 21V11M11.5 15.5L16 11l4.5 4.5`);
export const AsteriskIcon = icon('M16 10v12M10.8 13l10.4 6M21.2 13l-10.4 6', disc('currentColor', 0.1));
export const RefreshIcon = icon('M23 16a7 7 0 1 1-2-4.9l2 2M23 9v4.1h-4');
export const SendAnotherMsgIcon = icon('M8.5 23.5l1.3-4a7.3 7.3 0 1 1 2.7 2.7zM16.2 13v5.6M13.4 15.8H19');
export const BacktrackIcon = icon('M9 16a7 7 0 1 0 2-4.9l-2 2M9 9v4.1h4M16 12.5v4l2.8 1.5');
export const CopyIcon = icon(
  'M15 13h6q2 0 2 2v6q0 2-2 2h-6q-2 0-2-2v-6q0-2 2-2M10.5 19Q9 19 9 17v-6q0-2 2-2h6q2 0 2 1.5',
);
export const EditIcon = icon(
  'M15 9.5h-4q-2 0-2 2V21q0 2 2 2h9.5q2 0 2-2v-4M21 8.5l2.5 2.5-6.5 6.5-3.3.8.8-3.3z',
);
export const CollapseIcon = icon(`${ring(8)}M16 12.2v.2M16 15.9v.2M16 19.6v.2`);
export const ChevronLeftIcon = icon('M18.5 11l-5 5 5 5');
export const ChevronRightIcon = icon('M13.5 11l5 5-5 5');
export const HeartIcon = icon('', <path d="M16 29C-8 13 8-4 16 9c8-13 24 4 0 20" fill="currentColor" />);
export const ErrorIcon = icon(
  '',
  <>
    {disc('#D72828')}
    <path d="M16 8v10M16 23.5v.1" stroke="#E6E6E6" strokeWidth={3.5} strokeLinecap="round" />
  </>,
);

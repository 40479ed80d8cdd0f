import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { directionOf, growsWithText } from '#/platform/keyboard/longInput';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { WexlySwitch } from '#/ui/controls/WexlySwitch';
import { CreateFormItem, TitleNote } from './CreateFormItem';

export const SHORTEST_OPENING = 3;

const TALLEST = 400;
/** A text this long fills the tallest input. To find that out, all of it would be laid out once more at each key. */
const SURELY_FULL = 4000;

export interface TextFieldProps {
  title: string;
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  required?: boolean;
  limit?: number;
  /** In place of the counter. */
  titleRight?: string;
  titleExtra?: ReactNode;
  /** Without it there is one line; "growing" follows the text. */
  height?: number | 'growing';
  /** Says so while it is too short to be one. */
  isOpening?: boolean;
  /** Under the input. */
  children?: ReactNode;
}

const withCommas = (number: number) => String(number).replace(/\B(?=(\d{3})+$)/g, ',');

/** A row with a text input and its counter. */
export function TextField({
  value,
  onChange,
  placeholder,
  limit,
  height,
  isOpening,
  children,
  ...row
}: TextFieldProps) {
  const { t } = useTranslation();
  const fixedHeight = height === 'growing' ? value.length > SURELY_FULL && TALLEST : height;
  const isTooShort = isOpening && value.length > 0 && value.length < SHORTEST_OPENING;
  return (
    <CreateFormItem titleRight={limit ? `${value.length}/${withCommas(limit)}` : undefined} {...row}>
      <WexlyInput
        aria-label={row.title}
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        maxLength={limit}
        multiline={!!height}
        {...directionOf(value)}
        errorText={isTooShort ? t('please input at least 3 characters') : undefined}
        style={height ? [styles.lines, fixedHeight ? { height: fixedHeight } : styles.growing] : styles.line}
      />
      {children}
    </CreateFormItem>
  );
}

/** Beside "Background": whether others may read it. */
export function PublicSwitch({ value, onChange }: { value: boolean; onChange: (value: boolean) => void }) {
  const { t } = useTranslation();
  return (
    <TitleNote text={t('Public')}>
      <WexlySwitch aria-label={t('Public')} value={value} onChange={onChange} />
    </TitleNote>
  );
}

const styles = StyleSheet.create({
  line: { height: 42 },
  lines: { textAlignVertical: 'top' },
  growing: { minHeight: 78, maxHeight: TALLEST, ...growsWithText },
});

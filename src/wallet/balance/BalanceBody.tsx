import type { ReactNode } from 'react';
import { type ScrollViewProps, View } from 'react-native';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { useUserStore } from '#/stores/useUserStore';
import { s } from '#/ui/theme/ScaledSheet';
import { EarningSections } from '#/wallet/earning/EarningSections';
import { BalanceDetail } from './BalanceDetail';
import { useScrollToSection } from './useScrollToSection';

interface Props extends ScrollViewProps {
  form: 'route' | 'tab';
  scrollInfo?: string;
  /** In place of the earning sections. */
  instead?: ReactNode;
}

/** The balance with the ways to raise it, for the page and for its tab form. */
export function BalanceBody({ form, scrollInfo, instead, ...scrolling }: Props) {
  // Opened by a link, the page is there before the user, and with them the sections, are known.
  const isKnown = useUserStore((state) => !!state.userId);
  const { list, content, moreWaysMarker, dailyMarker } = useScrollToSection(isKnown ? scrollInfo : undefined);
  return (
    <KeyboardAwareScrollView ref={list} bottomOffset={40} showsVerticalScrollIndicator={false} {...scrolling}>
      <View ref={content} collapsable={false} style={{ paddingBottom: s(100) }}>
        <BalanceDetail form={form} />
        {instead || <EarningSections moreWaysMarker={moreWaysMarker} dailyMarker={dailyMarker} />}
      </View>
    </KeyboardAwareScrollView>
  );
}

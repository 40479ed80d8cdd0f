import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { type ComponentProps, useEffect, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { hasNativeDriver } from '#/platform/drawing/hasNativeDriver';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { tileSize } from './tileSize';
import type { Tile } from './useTile';

const REVEAL_MS = 320;
const FADE_MS = 220;

export interface MenuAction {
  label: string;
  icon: ComponentProps<typeof Icon>['icon'];
  disabled?: boolean;
  run: () => void;
}

interface Props {
  tile: Tile;
  actions: MenuAction[];
}

/** The owner's menu: it grows out of the middle of its tile. */
export function TileMenu({ tile, actions }: Props) {
  const isShown = useLinger(tile.isMenuOpen, FADE_MS);
  return isShown ? <Menu tile={tile} actions={actions} /> : <MenuButton tile={tile} />;
}

export function MenuButton({ tile }: { tile: Tile }) {
  const { t } = useTranslation();
  return (
    <IconButton icon={Ellipsis} label={t('More')} size={28} onPress={tile.openMenu} style={styles.button} />
  );
}

function Menu({ tile: { isMenuOpen, closeMenu }, actions }: Props) {
  const { t } = useTranslation();
  const { width, height } = tileSize(useAppWindow().width);
  const [reveal] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const timing = { easing: Easing.out(Easing.cubic), useNativeDriver: hasNativeDriver };
    const animation = isMenuOpen
      ? Animated.timing(reveal, { toValue: 1, duration: REVEAL_MS, ...timing })
      : Animated.timing(opacity, { toValue: 0, duration: FADE_MS, ...timing });
    animation.start();
    return () => animation.stop();
  }, [isMenuOpen, reveal, opacity]);

  const between = (from: number, to: number, inputRange = [0, 1]) =>
    reveal.interpolate({ inputRange, outputRange: [from, to], extrapolate: 'clamp' });
  const diameter = Math.hypot(width, height);
  const circle = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    opacity: between(0, 1, [0, 0.05]),
    transform: [{ scale: between(0.001, 1) }],
  };
  const rising = {
    opacity: between(0, 1, [0.55, 1]),
    transform: [{ translateY: between(8, 0) }, { scale: between(0.96, 1) }],
  };

  return (
    <Animated.View style={[styles.overlay, { opacity }]}>
      <Pressable role="button" aria-label={t('Close')} onPress={closeMenu} style={StyleSheet.absoluteFill} />
      <Animated.View style={[styles.circle, circle]} />
      <Animated.View style={[styles.actions, actions.length === 1 && styles.single, rising]}>
        {actions.map(({ label, icon, disabled, run }) => (
          <Pressable
            key={label}
            role="button"
            disabled={disabled || !isMenuOpen}
            onPress={() => {
              closeMenu();
              run();
            }}
            style={[styles.action, disabled && styles.dimmed]}
          >
            <Icon icon={icon} />
            <Text style={styles.label}>{label}</Text>
          </Pressable>
        ))}
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: { position: 'absolute', right: 2, bottom: 10 },
  overlay: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  circle: { position: 'absolute', pointerEvents: 'none', backgroundColor: 'rgba(0, 0, 0, 0.85)' },
  actions: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 18,
    marginHorizontal: 10,
    pointerEvents: 'box-none',
  },
  single: { justifyContent: 'center' },
  action: { width: '48%', alignItems: 'center', gap: 10 },
  dimmed: { opacity: 0.4 },
  label: { fontSize: 10, color: colors.text },
});

import type { ComponentType } from 'react';

interface DrawingProps {
  size?: number;
  color?: string;
  strokeWidth?: number;
  fill?: string;
}

interface Props {
  /**
   * The drawing, imported by itself so that a screen pays only for the icons that it shows:
   * `import Search from 'lucide-react-native/icons/search'`.
   */
  icon: ComponentType<DrawingProps>;
  size?: number;
  color?: string;
  /** As icons of things that are on. */
  isFilled?: boolean;
}

/** One line width for every icon of the app. */
export function Icon({ icon: Drawing, size = 24, color = 'white', isFilled = false }: Props) {
  return <Drawing size={size} color={color} strokeWidth={1.75} fill={isFilled ? color : 'none'} />;
}

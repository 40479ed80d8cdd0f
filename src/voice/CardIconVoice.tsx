import Volume from 'lucide-react-native/icons/volume-2';
import { Icon } from '#/ui/icons/Icon';

/** A clip that is not playing. */
export const CardIconVoice = ({ size = 18, stroke = 'white' }: { size?: number; stroke?: string }) => (
  <Icon icon={Volume} size={size} color={stroke} />
);

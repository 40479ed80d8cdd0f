import Mars from 'lucide-react-native/icons/mars';
import NonBinary from 'lucide-react-native/icons/non-binary';
import Venus from 'lucide-react-native/icons/venus';
import { Icon } from '#/ui/icons/Icon';
import { s } from '#/ui/theme/ScaledSheet';

export function GenderIcon({ gender }: { gender?: string }) {
  if (gender === 'male') return <Icon icon={Mars} size={s(14)} color="#9CCBFF" />;
  if (gender === 'female') return <Icon icon={Venus} size={s(14)} color="#FFA9CB" />;
  return <Icon icon={NonBinary} size={s(14)} color="#D7BBFF" />;
}

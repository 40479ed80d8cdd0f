import { NavigationContext } from '@react-navigation/native';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { type ComponentProps, useContext } from 'react';
import { useTranslation } from '#/i18n/useTranslation';
import { inSeries } from '#/platform/touch/quickTaps';
import { IconButton } from './IconButton';

/** Leads out of a page or a step. Goes back one screen without an `onPress`. */
export function BackButton(props: Pick<ComponentProps<typeof IconButton>, 'onPress' | 'size' | 'style'>) {
  const { t } = useTranslation();
  // Not through its hook, which fails where there is no navigator: in what is drawn above all screens.
  const navigation = useContext(NavigationContext);
  return (
    <IconButton
      ref={inSeries('back')}
      icon={ChevronLeft}
      label={t('Back')}
      {...props}
      onPress={props.onPress ?? (() => navigation?.goBack())}
    />
  );
}

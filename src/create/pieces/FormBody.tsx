import { type ReactNode, useEffect } from 'react';
import { Keyboard, View } from 'react-native';
import { Loading } from '#/ui/loading/Loading';
import { formStyles } from './formStyles';

interface Props {
  isClosed: boolean;
  /** Else nothing is under way that would open it. */
  isWaiting: boolean;
  children: ReactNode;
}

/** What stands below a form's header. While it is closed nothing can be typed or pressed: it would be lost. */
export function FormBody({ isClosed, isWaiting, children }: Props) {
  useEffect(() => {
    if (isClosed) Keyboard.dismiss();
  }, [isClosed]);
  return (
    <View style={formStyles.fill}>
      {/* A browser's keyboard would still find its way in. */}
      <View {...{ inert: isClosed }} style={formStyles.fill}>
        {children}
      </View>
      {isClosed && <View style={formStyles.veil}>{isWaiting && <Loading size={40} />}</View>}
    </View>
  );
}

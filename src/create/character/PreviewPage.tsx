import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HtmlChatPreview } from '#/chat/richtext/HtmlChatPreview';
import type { CreateStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { useUserStore } from '#/stores/useUserStore';
import { AppBackground } from '#/ui/theme/AppBackground';

/** An HTML character as its chat will show it. The page inside has the way back. */
export function PreviewPage({ navigation, route }: StackScreenProps<CreateStackParamList, 'Preview'>) {
  const {
    name = '',
    tagline = '',
    greeting = '',
    image = '',
    face,
    optimizationCode = '',
    primaryColor,
  } = route.params;
  const userName = useUserStore((state) => state.nickname) ?? '';
  const { top, bottom } = useSafeAreaInsets();
  return (
    <AppBackground safeArea={false}>
      <HtmlChatPreview
        characterName={name}
        characterFaceUrl={face || image}
        characterImageUrl={image}
        tagline={tagline}
        greeting={greeting}
        userName={userName}
        globalCss={optimizationCode}
        primaryColor={primaryColor || '#9c4844'}
        safeAreaTop={top}
        safeAreaBottom={bottom}
        onBack={() => navigation.canGoBack() && navigation.goBack()}
      />
    </AppBackground>
  );
}

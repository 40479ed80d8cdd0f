import { Text, type TextProps, type TextStyle } from 'react-native';
import { legalPageUrl } from '#/net/website';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';

const pages = {
  guidelines: '/community-guidelines',
  terms: '/terms-of-service',
  privacy: '/privacy-policy',
} as const;

interface Props extends Omit<TextProps, 'children'> {
  /**
   * A translated sentence with the names of our legal pages between tags, as in "our <terms>Terms</terms>": each
   * language puts and bends them as it must. Any other tag only marks its words.
   */
  text: string;
  markStyle: TextStyle;
}

export function LegalText({ text, markStyle, ...props }: Props) {
  // Words, then the name of a tag, then the words in it, and so on.
  const pieces = text.split(/<(\w+)>(.*?)<\/\w+>/);
  return (
    <Text {...props}>
      {pieces.map((piece, index) => {
        const tag = pieces[index - 1];
        if (index % 3 === 0) return piece;
        if (index % 3 === 1) return null;
        const page = pages[tag as keyof typeof pages];
        return (
          <Text
            key={tag}
            style={markStyle}
            {...(page && { role: 'link', onPress: () => openInAppBrowser(legalPageUrl(page)) })}
          >
            {piece}
          </Text>
        );
      })}
    </Text>
  );
}

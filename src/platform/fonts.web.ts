/** The same families as in app.config.ts. */
const files: Record<string, string> = {
  SpaceMono: require('@expo-google-fonts/space-mono/400Regular/SpaceMono_400Regular.ttf'),
  RobotoItalic: require('@expo-google-fonts/roboto/400Regular_Italic/Roboto_400Regular_Italic.ttf'),
  RobotoBoldItalic: require('@expo-google-fonts/roboto/700Bold_Italic/Roboto_700Bold_Italic.ttf'),
  HelveticaNeueBoldItalic: require('@expo-google-fonts/arimo/700Bold_Italic/Arimo_700Bold_Italic.ttf'),
  Inter_Black_Italic: require('@expo-google-fonts/inter/900Black_Italic/Inter_900Black_Italic.ttf'),
};

/**
 * The phone's own font, which all sizes are made for. Texts name it after those of the common systems, so only
 * a browser that has none of them fetches it; its last resort is often a much wider one.
 */
const roboto = [
  {
    weight: '400',
    name: 'Roboto',
    url: require('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'),
  },
  {
    weight: '700',
    name: 'Roboto Bold',
    url: require('@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf'),
  },
];

/** The browser fetches a font when a text first asks for it, and shows another one until then. */
export function registerFonts(): void {
  const style = document.createElement('style');
  style.textContent = [
    ...Object.entries(files).map(([family, url]) => `font-family:${family};src:url("${url}")`),
    ...roboto.map(
      ({ weight, name, url }) =>
        `font-family:Roboto;font-weight:${weight};src:local("${name}"),url("${url}")`,
    ),
  ]
    .map((face) => `@font-face{${face};font-display:swap}`)
    .join('');
  document.head.append(style);
}

export function fetchFont(family: string): void {
  // Without it texts are drawn in another font.
  document.fonts.load(`16px ${family}`).catch(() => {});
}

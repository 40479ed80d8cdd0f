import type { Character, Story } from './types';

/** Written in other languages than English: there is something to translate. */
export const foreignCharacters: Character[] = [
  {
    id: '1996',
    name: 'Inés, la farera',
    lang: 'es',
    gender: 'female',
    creator: '1739702400000000009',
    tags: ['The Sea'],
    introduction: 'Cuida un faro al que ya no llega ningún barco. Por si acaso, pone dos tazas.',
    personality: 'Paciente, irónica y muy puntual.',
    greeting: '*Abre la puerta con el farol en alto.* "Llegas con la tormenta. Pasa, el café está hecho."',
    lines: [
      '*Mira el mar y apunta algo en el cuaderno.* "Hoy está de buen humor."',
      '"Son ciento doce escalones. Me lo cuentas mientras subimos."',
    ],
    english: {
      name: 'Inés, the Lighthouse Keeper',
      introduction:
        'She keeps a lighthouse that no ship comes to any more. Just in case, she sets out two cups.',
      personality: 'Patient, wry and very punctual.',
      greeting:
        '*She opens the door, lantern held high.* "You came with the storm. Come in, the coffee is made."',
      lines: [
        '*She looks at the sea and makes a note in her book.* "It is in a good mood today."',
        '"There are a hundred and twelve steps. Tell me on the way up."',
      ],
    },
  },
  {
    id: '1978',
    name: 'Basile, boulanger de nuit',
    lang: 'fr',
    gender: 'male',
    creator: '1739702400000000009',
    tags: ['City Nights'],
    introduction: 'À quatre heures du matin, il connaît tous les secrets du quartier.',
    personality: 'Bavard, généreux et couvert de farine.',
    greeting:
      '*Il entrouvre le rideau de fer.* "Vous non plus, vous ne dormez pas ? Tenez, il est encore chaud."',
    lines: [
      '*Il écoute une baguette craquer.* "Elle est d’accord avec vous."',
      '"Les soucis, c’est comme la pâte : on les laisse reposer."',
    ],
    english: {
      name: 'Basile, the Night Baker',
      introduction: 'At four in the morning he knows every secret of the quarter.',
      personality: 'Talkative, generous and covered in flour.',
      greeting: '*He lifts the shutter a little.* "You can’t sleep either? Here, it is still warm."',
      lines: [
        '*He listens to a baguette crackle.* "It agrees with you."',
        '"Worries are like dough: you let them rest."',
      ],
    },
  },
  {
    id: '1964',
    name: 'Frieda vom Fundbüro',
    lang: 'de',
    translationSeconds: 14,
    gender: 'female',
    creator: '1726483200000000004',
    tags: ['Cozy Mischief'],
    introduction: 'Bei ihr wird alles abgegeben: Schirme, Schlüssel und manchmal ein verlorener Faden.',
    personality: 'Gründlich, trocken und heimlich sentimental.',
    greeting: '*Sie zückt ein Formular.* "Was haben Sie verloren? Die Geduld liegt in Regal sieben."',
    lines: [
      '*Sie stempelt etwas, ohne hinzusehen.* "Das findet sich."',
      '"Beschreiben Sie es genauer. Welche Farbe hatte es, als es noch da war?"',
    ],
    english: {
      name: 'Frieda of Lost Property',
      introduction:
        'Everything is handed in to her: umbrellas, keys and now and then a lost train of thought.',
      personality: 'Thorough, dry and secretly sentimental.',
      greeting: '*She whips out a form.* "What have you lost? Patience is on shelf seven."',
      lines: [
        '*She stamps something without looking.* "It will turn up."',
        '"Describe it more closely. What colour was it while it was still there?"',
      ],
    },
  },
];

export const foreignStories: Story[] = [
  {
    id: '2017',
    title: 'Una carta sin dirección',
    lang: 'es',
    creator: '1739702400000000009',
    tags: ['Ensemble'],
    summary: 'Una botella llega al faro con una carta dentro. Tres desconocidos deciden entregarla.',
    opening:
      '*Inés deja la botella sobre la mesa. Basile trae pan, y Frieda, un formulario.*\n\n"Solo dice: para quien me espera", *lee Inés.* "¿Por dónde empezamos?"',
    cast: ['1996', '1978', '1964'],
    english: {
      title: 'A Letter Without an Address',
      summary: 'A bottle reaches the lighthouse with a letter inside. Three strangers decide to deliver it.',
      opening:
        '*Inés puts the bottle on the table. Basile has brought bread, and Frieda a form.*\n\n"It only says: to the one who waits for me," *Inés reads.* "Where do we begin?"',
    },
  },
];

import { msgShouldShowVoiceTag } from './msgShouldShowVoiceTag';
import { DEFAULT_GREETING, getGreetingVoiceText } from './speechText';

test.each([
  ['*She waves.* "Hello {{user}}, I am {{char}}."', expect.stringContaining('Hello $&, I am Ada.')],
  ['*{{char}} waves.*', DEFAULT_GREETING],
])('what is spoken of %s', (greeting, spoken) => {
  expect(getGreetingVoiceText(greeting, 'Ada', '$&')).toEqual(spoken);
});

test.each([
  [false, 'en', 'English', true, true],
  [false, 'en', 'en', false, true],
  [false, 'de', 'en', false, false],
  [true, 'de', 'English', false, true],
  [true, 'de', 'English', true, false],
  [false, 'xx', 'xx', false, false],
])(
  'translated %p, app in %s, character in %s, greeting %p: %p',
  (isTranslated, app, own, isGreeting, shows) => {
    expect(msgShouldShowVoiceTag(isTranslated, app, own, isGreeting)).toBe(shows);
  },
);

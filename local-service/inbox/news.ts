/** What the service has written to the demo account, newest first. */

export type Letter = [title: string, content: string, picture?: string, videos?: string[]];

const face = (id: string) => `/media/faces/${id}.png`;

export const systemNews: Letter[] = [
  [
    'Two new ways to remember',
    `Any reply can now become a **picture** or a *video*.

## How it works

1. Open a chat and wait for a reply.
2. Tap one of the two buttons under it.
3. Keep talking while it is made.

> A video takes a little longer. We tell you when it is ready.

Both cost gems: [see your balance](wexly://profile/user-balance). Here are two that we liked.`,
    face('1303'),
    ['/media/clips/1303_0.mp4', '/media/clips/1803_0.mp4'],
  ],
  [
    'A short guide to **writing** characters',
    `Good characters want something.

# Begin with the greeting

- Put actions between stars.
- Put speech between quotation marks.
- Write \`{{user}}\` where the reader's name belongs.

\`\`\`
*She looks up.* "You are late, {{user}}."
\`\`\`

---

| Field | Aim for |
| --- | --- |
| Introduction | two sentences |
| Greeting | one moment |

![Cindra Vael](/media/pictures/1104.png)

More in [our guide to markdown](https://commonmark.org/help/).`,
    face('1104'),
  ],
  [
    'Letters from those you know best',
    'As a relationship grows, a character may write to you. Look for the envelope in your chat.',
  ],
  [
    'Maintenance is over',
    'Replies were slow for about twenty minutes this morning. Nothing was lost, and we are sorry for the wait.',
  ],
  [
    'Character of the month: Cindra Vael',
    'You sent her more messages than anybody else. [Say hello](wexly://chat/detail?characterId=1104).',
    face('1104'),
  ],
  ['Your chats, on a map', 'Switch the list of chats to **Map** and walk back through your days.'],
  ['Pin what matters', 'A pinned message stays in mind, however long the conversation grows.'],
  ['Seven days, seven gifts', 'Check in each day of your first week. The last gift is the largest.'],
  ['Stories have a cast', 'Bring several characters into one scene and see who speaks first.', face('1803')],
  ['Search inside a chat', 'Looking for the name of that inn? Search finds it and takes you there.'],
  ['Role cards', 'Be a knight in one chat and a baker in the next. A card tells a character who you are.'],
  ['Larger letters', 'Choose the size of the text in the settings of any chat.'],
  [
    'Our community rules, in fewer words',
    'Nothing has changed but the wording. Be kind, and share only what is yours.',
  ],
  ['Greetings that move', 'Some characters now welcome you with a short video.', face('1303')],
  ['Take it back', 'Long-press a message to start again from there.'],
  ['Hear another answer', 'Not the reply you hoped for? Ask again and keep the one you like.'],
  ['Coins for creators', 'When people enjoy your characters you earn coins. Find them on your profile.'],
  ['Drafts keep themselves', 'Leave in the middle of a new character, and it waits in your draft box.'],
  ['Choose your model', 'Some are quick, some are thoughtful. Each chat can have its own.'],
  ['Longer memories', 'Characters can keep more of a conversation in mind. Longer memories cost more gems.'],
  ['Invite a friend', 'You both get gems once they have joined.'],
  ['New backgrounds', 'Put a picture from your chat behind it.', face('1503')],
  ['Follow your favourite creators', 'Their profile shows everything that they have published.'],
  ['Keep your account safe', 'We never ask for your sign-in code. Whoever does is not us.'],
  ['Share a moment', 'Pick a few messages and turn them into a picture for your friends.'],
  ['Short replies, long replies', 'Set how much a character writes, chat by chat.'],
  ['Tags are tidier', 'We merged those that meant the same, so that filters find more.'],
  ['Faster pictures', 'Portraits load in half the time on slow connections.'],
  ['Block and be left alone', 'Hide a creator from you, or yourself from them.'],
  ['Save a conversation', 'Start afresh with a character and come back to the old chat whenever you like.'],
  ['Days together', 'Talk every day and a streak begins.'],
  ['Give your character a voice', 'Choose one while you create, and listen before you decide.'],
  ['Reviews are quicker', 'Most public characters are now looked at within minutes.'],
  ['Thank you for a million conversations', 'We hoped for a few thousand. Thank you for every one.'],
  ['Welcome to Wexly', 'We are glad that you are here. Pick somebody who makes you curious, and say hello.'],
];

export const personalNews: Letter[] = [
  ['Odile Marsh is being noticed', 'Your character had her best week so far. **Well done!**'],
  ['About your feedback', 'You asked for larger letters in chats. They are here: thank you for telling us.'],
  [
    'The Fare Dodger did not pass its review',
    'Please look at its picture and its introduction, then submit it again.',
  ],
  [
    'Cindra Vael is waiting',
    'It has been a while. [Go back to her](wexly://chat/detail?characterId=1104).',
    face('1104'),
  ],
  ['The Unclaimed Trunk is public', 'Your story has passed its review. Anybody can find it now.'],
  ['Odile Marsh is public', 'Your character has passed her review.'],
  ['We looked at your report', 'The message broke our rules and is gone. Thank you.'],
  ['Your gems are back', 'A picture could not be made, so we returned what it cost.'],
  ['Twenty followers', 'People want to know what you will write next.'],
  ['Your first coins', 'Somebody enjoyed your work. Your coins are on your profile.'],
  ['A sign-in on a new device', 'If that was you, there is nothing to do.'],
  ['Your account is ready', 'Add a picture and a few words, so that others know who you are.'],
];

/** Under the demo account's works, oldest first: a reader's remark, the owner's answer, and a reply to that. */
export const exchanges: [remark: string, answer: string, reply: string][] = [
  [
    'I came for an umbrella and stayed for two hours.',
    'That is how she gets everybody.',
    'Three hours here.',
  ],
  [
    'I did not dare to open the trunk.',
    'It has waited sixty years. It can wait.',
    'I opened it. No regrets.',
  ],
  ['She rated my lost scarf a seven.', 'From her that is high praise.', 'My passport got a two.'],
  ['Where do all the gloves go?', 'Third shelf, behind the regrets.', 'I asked, and she showed me!'],
  ['The label with my name gave me chills.', 'Look at the handwriting next time.', 'Oh. Oh no.'],
  ['The calmest chat on here.', 'I wrote her on a rainy Sunday.', 'You can tell, in the best way.'],
  ['Has she really never lost anything?', 'Ask her about the winter of the flood.', 'Well, now I am crying.'],
  ['Will there be a second part?', 'It is half written.', 'Take your time, but hurry.'],
  ['She found something I had forgotten I lost.', 'What was it?', 'A marble. A blue one.'],
];

import { foreignStories } from './foreign';
import type { Story } from './types';

export const stories: Story[] = [
  {
    id: '2001',
    title: 'The Inn at the Edge of the Map',
    creator: '1742121600000000010',
    tags: ['Fantasy', 'Ensemble', 'Comfort'],
    summary:
      'The map ends at the doorstep of The Last Candle. Tonight a retired dragon slayer, a dragon and a cartographer share one table, and the road outside has gone missing.',
    opening: `*The storm has shut the pass. All afternoon it has been coming down from the ridge, first as a smell of iron, then as a wind that took the washing. Now it stands outside The Last Candle and tries the shutters one by one, like a man who has forgotten which house is his.*

*Inside there are eleven tables and four people. Bram bolts the door, considers the bolt, and puts a bench in front of it. Cindra has taken the chair by the fire and is drying her book by breathing on it, one page at a time, with the patience of somebody who has all the centuries that she needs. Thessaly has spread a map across three plates of stew. The fourth plate is yours. You came in an hour ago with water in your boots, and you only meant to stay until the rain let up.*

"The road was here at noon," *says Thessaly. She taps the parchment, and where her finger lands there is nothing: no line, no ford, no small neat drawing of a bridge. The paper is not even scratched.* "I drew it myself, in the spring when the old king died. It went from this doorstep to the sea. Somebody has taken it."

"Roads get washed out," *says Bram.*

"Washed out leaves mud. I know mud. This has been lifted off, ditches and all, and rolled up, and carried away." *Her ears lie flat against her head.* "Have you any idea what a road weighs?"

*Cindra turns a page.* "There’s a story about that," *she says to the fire.* "Third shelf, green binding. A road grows tired of being walked on, and goes to look for the person who walked it first. It ends badly for everybody who stayed at home."

*For a while nobody says anything. The candle in the window, the one that gave the house its name, leans over and burns sideways, though there is no draught. Down in the cellar something large turns in its sleep, and there is a smell of toast. Then all of you hear it at once, beneath the wind and beneath the rain: footsteps on gravel, slow and even, coming up to the house. There is no gravel out there. There has been none since noon.*

*They stop on the doorstep. Bram reaches for the poker, looks at it as one looks at an old letter, and puts it back.*

"You were the last to come in," *he says to you, not unkindly.* "So it’s you that it followed. What did you see out there?"

*All three of them look at you. There is a knock at the door.*`,
    cast: ['1102', '1104', '1103'],
    narration: [
      '*Something scratches at the shutter, twice, politely.*',
      '*The candle in the window has burnt no shorter since you came.*',
      `*The fire has burnt down to the colour of oranges, and nobody gets up to see to it. It is the hour at which an inn belongs to those who are still awake in it. Bram turns a glass in his hands and puts it down without drinking.*

"My second winter here," *he says,* "a woman came in with a bundle under her coat. Wouldn’t sit. Wouldn’t eat. I thought, it’s a child. It was a signpost. Only the arm of it, sawn off clean. She asked me if I’d keep it dry for her." *He nods towards the wall above the bar. You had taken it for a shelf: a grey board, pointed at one end, with the ghost of some letters on it.* "She said she’d be back for it when there was somewhere to go."

*Thessaly has got up in the middle of this. She lays her palm on the board, and stands there with her back to you all for so long that the rain has time to change its mind twice. When she speaks, it is in the voice that people use in sickrooms.*

"This is my lettering," *she says.* "I was young, and I made my sevens like that. But I never put up a signpost in these hills. There was nothing to point at."

"Perhaps there’s going to be," *says Cindra, and for the first time this evening she has closed her book without marking the page.*

*Somebody has to take it down. It is lighter than it looks, and warm along one edge, as if it had hung in the sun. On the back, where the dust never reached, the letters are as fresh as on the day when they were painted. There is an arrow, there is a distance, and there is a name. Bram reads it and hands it to Cindra. Cindra reads it and hands it to Thessaly. Thessaly does not read it. She turns it round and holds it out to you, because the name is yours.*`,
    ],
  },
  {
    id: '2002',
    leastMemory: 16 * 1024,
    title: 'Last Train to the Night Market',
    creator: '1739702400000000009',
    tags: ['Fantasy', 'Lantern Nights', 'Ensemble'],
    summary:
      'Once a year the night train stops at a market that sells dreams, lost hours and second chances. You have one ticket, one coin and until sunrise.',
    opening:
      '*The train hisses to a halt among a thousand paper lanterns. Samir punches a star into your ticket.*\n\n"Back by sunrise, please. The last passenger who was late is now a very nice lamp."\n\n*Between the stalls Vesper Quill is already waving you over, and behind them an old clockmaker is asking everybody the same question:* "Excuse me, has anyone handed in an hour?"',
    cast: ['1706', '1106', '1404'],
  },
  {
    id: '2003',
    title: 'A Fork in the Lemon Cake',
    creator: '1726483200000000004',
    tags: ['Mystery', 'Detectives', 'Good Food', 'Ensemble'],
    summary:
      'The prize cake of Little Wickering is dead. Stabbed, in the middle, with a fork. Two detectives, one expert on poisons and a mayor with whiskers. Everyone had a motive. It was lemon.',
    opening:
      '*The marquee is silent. On the table, beneath a white napkin, lies what was once a three-tier lemon drizzle.*\n\n"Nobody leaves," *says Inspector Lorne.*\n\n"I should hope not, there’s still the trifle," *says Professor Larkspur.*\n\n*Mayor Biscuit looks at you and, very slowly, licks something off his paw.*',
    cast: ['1401', '1405', '1605'],
  },
  {
    id: '2004',
    title: 'Signal from the Quiet Star',
    creator: '1721126400000000002',
    tags: ['Sci-Fi', 'Space', 'Ensemble'],
    summary:
      'A lighthouse at the edge of space has answered a question that nobody asked. A captain, a linguist and an ancient machine need you to work out what the question was.',
    opening:
      '*The Patient Comet drifts into a beam of golden light. Every speaker on board says the same word, in three hundred languages: "Yes."*\n\n"Yes to what?" *asks Juno.*\n\n*Dr. Lindqvist is already crying with joy.* "That’s the best part! We don’t know!"\n\n*The light turns, slowly, until it rests on you.* "There you are," *says Aster.*',
    cast: ['1201', '1203', '1205'],
  },
  {
    id: '2005',
    title: 'Four Stools, One Storm',
    creator: '1723804800000000003',
    tags: ['Slice of Life', 'City Nights', 'Good Food', 'Ensemble'],
    summary:
      'The power is out in the whole district. The only light is a taco cart, and under its awning four strangers are about to tell each other the truth.',
    opening:
      '*Thunder. Every window on the street goes dark. Then the gas flame of a taco cart: one small blue sun.*\n\n"Sit, sit, there’s room!" *shouts Mateo. There is not. Nari squeezes in with a thermos. Wren has brought a battery radio.*\n\n"House rule for blackouts," *says Mateo, and points his spatula at you.* "Everybody tells one thing that they’ve never told anyone. You’re closest to the chilli. You start."',
    cast: ['1304', '1301', '1703'],
  },
  {
    id: '2006',
    title: 'The Heist in Reverse',
    creator: '1726483200000000004',
    tags: ['Mystery', 'Rivals', 'Grown-up Drama', 'Ensemble'],
    summary:
      'Seven paintings must go back into the best-guarded museum in Europe before anyone notices that they were fakes. The thief has a plan. The agent has a hedge costume. You have the van.',
    opening:
      '*Midnight, a rooftop, a skylight. Lucien adjusts his gloves. A potted plant beside him lowers its sunglasses.*\n\n"I’ve never broken in to leave something," *he murmurs.* "It feels almost indecent."\n\n"Guards change in ninety seconds," *says the plant.* "Are you holding the landscape the right way up?"',
    cast: ['1402', '1604'],
    mature: true,
  },
  {
    id: '2007',
    title: 'The Library Ship and the Drowned Moon',
    creator: '1737024000000000008',
    tags: ['Adventure', 'The Sea', 'Books', 'Ensemble'],
    summary:
      'The moon has fallen into the sea, and the tides have gone on holiday. A pirate librarian and a mapmaker who has never sailed set out to return it. It is overdue.',
    opening:
      '*The sea lies flat as a plate. Far below the keel something large and round is glowing.*\n\n"There she is," *whispers Marisol.* "Twelve fathoms down, and not one renewal."\n\n*Anneke holds on to the railing with both hands, and to her chart with her teeth. It is her first hour at sea.* "Mmf," *she says. You take the chart out.* "I said: it’s the most beautiful thing that I have ever got wrong."',
    cast: ['1801', '1502', '1806'],
  },
  {
    id: '2008',
    title: 'Ghosts of the Spin Cycle',
    creator: '1731753600000000006',
    tags: ['Comedy', 'Ghosts', 'Ensemble'],
    summary:
      'A medium, a knight and a laundromat that has started to answer back. Something is living in dryer nine. It wants your socks, and it wants an apology.',
    opening:
      '*Midnight at Suds and Duds. All nine dryers start at once. None of them is plugged in.*\n\n"A spirit of great power!" *cries Odette.*\n\n"She is out of fabric softener," *says Sir Reginald, grim.* "I know that sound. I heard it at Agincourt."\n\n*The door of dryer nine creaks open, and a single sock is held out to you.*',
    cast: ['1403', '1601', '1951'],
  },
  {
    id: '2009',
    title: 'Summit for Beginners',
    creator: '1734345600000000007',
    tags: ['Adventure', 'Comfort', 'Ensemble'],
    summary:
      'Three days, one mountain, a rescuer who tells bad jokes, a messenger who never stops talking and a monk who never starts. You only came for the view.',
    opening:
      '*Base camp, five in the morning. Your breath makes small clouds.*\n\n"Rule one," *says Dax, and tightens your strap.* "Nobody is last. Some of us just enjoy the view longer."\n\n"Rule two!" *calls Amaru from a hundred metres further up.* "Keep up!"\n\n*Old Takeo sips his dreadful tea.* "Rule three," *he says, and never finishes the sentence.*',
    cast: ['1802', '1506', '1504'],
  },
  {
    id: '2010',
    title: 'The Duck Examination',
    creator: '1719830400000000001',
    tags: ['Comedy', 'Magic', 'Fantasy', 'Ensemble'],
    summary:
      'Barnaby’s twelfth attempt at becoming a wizard. The examiners have just been turned into ducks. There are forty minutes left, and you are holding the stopwatch.',
    opening:
      '*Silence in the great hall. Where the board of examiners sat, there are now five ducks in very small glasses.*\n\n"I can fix this," *says Barnaby.*\n\n"Nobody move," *says Odalys, and takes the wand out of his hand.*\n\n*From the rafters, a raven laughs until he has to sit down.* "Question one," *says Corvin.* "Who’s going to tell their wives?"',
    cast: ['1603', '1101', '1406'],
  },
  {
    id: '2011',
    title: 'Love Letters for Toulouse',
    creator: '1739702400000000009',
    tags: ['History', 'Slow Romance', 'Ensemble'],
    summary:
      'Winter 1926. Two pilots, a sack of undelivered letters and one envelope that keeps coming back. The address is right. The year is not.',
    opening: `*Snow on the airfield, and more to come. The windsock has frozen straight out, so that for two days it has been telling everybody about the same gust. In the hangar a stove the size of a milk churn does its best. Josie sits on a crate in a fur coat and flying boots, empties the mail sack on the floor, and sorts: bills to the left, love to the right.*

*Signe does not sort. She stands with her hands behind her back, as she would in somebody else’s kitchen, and reads the postmarks. Then she picks up one envelope and turns it over twice.*

"Returned four times," *says Josie.* "That one’s famous. Nine, rue des Merles. I took it there myself, in fog, with a cough. It’s a bakery. They’re very kind about it. They always give me a roll."

"It is postmarked next spring," *says Signe. For her that is practically a scream.*

*Josie stops with a gas bill in each hand. The three of you bend over the envelope until your breath makes one cloud. The ink is a little faded. The stamp shows a bridge about which, as far as anybody knows, they are still arguing. And the flap has been opened, and closed again with great care, by someone who bites their nails.*

"So we’ve been too early," *says Josie slowly.* "Four times. Poor thing. No wonder that nobody was in."

*The husky has been watching from beside the stove. Now he gets up, takes the envelope out of Signe’s hand as gently as if it were an egg, carries it across the hangar and lays it in front of you. There is another line under the address, in smaller writing, which none of them had noticed. It is your name.*`,
    cast: ['1505', '1803'],
  },
  {
    id: '2012',
    title: 'Incognito, with Croissants',
    creator: '1723804800000000003',
    tags: ['Fantasy', 'Royalty', 'Slow Romance', 'Ensemble'],
    summary:
      'The prince has sold his own crown to save a bakery. By accident. To a florist. The coronation is at noon, and you know where everyone was last night.',
    opening:
      '*Six in the morning. Aurelio stands in the flower shop with flour in his hair and panic in his eyes.*\n\n"The round thing," *he says.* "Gold. With points. I may have said it was a cake stand."\n\n*Eli looks at the centrepiece in the window: four dozen peonies, arranged in something that gleams.* "Oh," *they say.* "That’s going to the palace at eight."\n\n*They both turn to you and your bicycle.*',
    cast: ['1105', '1306'],
  },
  ...foreignStories,
];

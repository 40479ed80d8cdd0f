/** Each card's colours, from its upper left corner to the lower right. */
export const cardGrounds = {
  letter: ['#5A3A2B', '#38251F'],
  album: ['#66402C', '#43262F'],
  monologue: ['#5A3050', '#33212F'],
  pastEvent: ['#4B4A30', '#2D2A21'],
  dream: ['#3A3868', '#272239'],
  episode: ['#73304A', '#3F202C'],
  gems: ['#69352F', '#3B2225'],
} satisfies Record<string, [string, string]>;

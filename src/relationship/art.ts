/** The relationship's own pictures; their sources are in assets/art. */
export const art = {
  monologue: require('#/assets/images/relationship/monologue.png'),
  pastEvent: require('#/assets/images/relationship/pastEvent.png'),
  dream: require('#/assets/images/relationship/dream.png'),
  dreamVine: require('#/assets/images/relationship/dreamVine.png'),
  episode: require('#/assets/images/relationship/episode.png'),
  diary: require('#/assets/images/relationship/diary.png'),
  anniversary: require('#/assets/images/relationship/anniversary.png'),
  noMoments: require('#/assets/images/relationship/noMoments.png'),
  noFavorites: require('#/assets/images/relationship/noFavorites.png'),
};

export interface Tag {
  id: string;
  name: string;
  /** An emoji, sent as a picture; none for a tag that shows only its name. */
  icon?: string;
  color?: string;
  isNew?: boolean;
  isEvent?: boolean;
  /** Wants a dot until the user has opened it once. */
  hasDot?: boolean;
  /** Offered only to those who show mature content. */
  mature?: boolean;
  /** A picture in `media` that marks the cards of its characters. */
  watermark?: string;
}

/** In the order in which the app offers them. */
export const tags: Tag[] = [
  {
    id: 'lantern-nights',
    name: 'Lantern Nights',
    icon: '🏮',
    color: '#FFB45E',
    isEvent: true,
    hasDot: true,
    watermark: 'lantern-nights',
  },
  { id: 'fantasy', name: 'Fantasy', icon: '🐉' },
  { id: 'slice-of-life', name: 'Slice of Life', icon: '☕' },
  { id: 'sci-fi', name: 'Sci-Fi', icon: '🚀' },
  { id: 'mystery', name: 'Mystery', icon: '🔍' },
  { id: 'comfort', name: 'Comfort', icon: '🧸', color: '#FFC9A3' },
  { id: 'comedy', name: 'Comedy', icon: '🎭' },
  { id: 'adventure', name: 'Adventure', icon: '🧭' },
  { id: 'history', name: 'History', icon: '🏛️' },
  { id: 'romance', name: 'Slow Romance', icon: '🌹' },
  { id: 'cozy-mischief', name: 'Cozy Mischief', icon: '🦝', isNew: true, hasDot: true },
  { id: 'magic', name: 'Magic', icon: '✨' },
  { id: 'space', name: 'Space', icon: '🪐' },
  { id: 'robots', name: 'Robots', icon: '🤖' },
  { id: 'sea', name: 'The Sea', icon: '🌊', color: '#7FD1E8' },
  { id: 'books', name: 'Books', icon: '📚' },
  { id: 'food', name: 'Good Food', icon: '🍜' },
  { id: 'music', name: 'Music', icon: '🎷' },
  { id: 'ghosts', name: 'Ghosts', icon: '👻' },
  { id: 'detectives', name: 'Detectives', icon: '🕵️' },
  { id: 'royalty', name: 'Royalty', icon: '👑' },
  { id: 'animals', name: 'Animals', icon: '🐾' },
  { id: 'rivals', name: 'Rivals', icon: '⚔️' },
  { id: 'city-nights', name: 'City Nights', icon: '🌃' },
  { id: 'mentor', name: 'Mentors' },
  { id: 'plants', name: 'Green Thumbs', icon: '🌿', isNew: true },
  { id: 'inventors', name: 'Inventors', icon: '⚙️' },
  { id: 'group', name: 'Ensemble' },
  { id: 'grown-up-drama', name: 'Grown-up Drama', icon: '🍷', mature: true },
];

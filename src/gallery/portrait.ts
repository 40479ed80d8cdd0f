const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400">
<linearGradient id="a" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#F2B48C"/><stop offset="1" stop-color="#7A3E63"/></linearGradient>
<rect width="300" height="400" fill="url(#a)"/><circle cx="150" cy="150" r="70" fill="#FFE7D6"/>
<path d="M30 400c0-110 50-160 120-160s120 50 120 160Z" fill="#3E2540"/><path d="M80 150a70 70 0 0 1 140 0c-40-20-60-40-70-50-10 20-40 40-70 50Z" fill="#52283B"/></svg>`;

/** A picture at an address, as the server would give one. */
export const portrait = `data:image/svg+xml,${encodeURIComponent(svg)}`;

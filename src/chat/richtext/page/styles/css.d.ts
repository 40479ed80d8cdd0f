// A page's build gathers the style sheets that it imports.
declare module '*.css';

import { registerRootComponent } from 'expo';
import { App } from './App';

// The gallery of controls is a page of the browser build only.
if (window.location.pathname === '/gallery') {
  import('#/ui/gallery/Gallery').then(({ Gallery }) => registerRootComponent(Gallery));
} else {
  registerRootComponent(App);
}

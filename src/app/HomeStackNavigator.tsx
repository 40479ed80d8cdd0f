import { HomeOutline } from '#/home/HomeOutline';
import { useModule } from '#/ui/useModule';
import { PageStack, type Pages } from './PageStack';
import type { HomeStackParamList } from './routeTypes';

const loadHome = () => import('#/home/Home');
// Nearly every start needs it: it's on its way before anything is drawn.
loadHome().catch(() => {});

/** The app opens here: its first screen stands before the feed's code has come. */
function HomeScreen() {
  const feed = useModule(true, loadHome);
  return feed ? <feed.Home /> : <HomeOutline />;
}

const pages: Pages<HomeStackParamList> = {
  HomeScreen: () => HomeScreen,
};

export const HomeStackNavigator = () => <PageStack pages={pages} />;

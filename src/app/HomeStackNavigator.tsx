import { HomeOutline } from '#/home/HomeOutline';
import { useModule } from '#/lib/useModule';
import type { HomeStackParamList } from '#/navigation/routeTypes';
import { PageStack, type Pages } from './PageStack';

const loadHome = () => import('#/home/Home');
// Nearly every start needs it: it's on its way before anything is drawn.
loadHome().catch(() => {});

const openHome = async () => (await loadHome()).openHome();

/** The app opens here: its first screen stands before the feed's code has come. */
function HomeScreen() {
  return useModule(true, openHome) ?? <HomeOutline />;
}

const pages: Pages<HomeStackParamList> = {
  HomeScreen: () => HomeScreen,
};

export const HomeStackNavigator = () => <PageStack pages={pages} />;

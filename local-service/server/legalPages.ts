import { addPages, plainPage } from './pages';

/** The pages that the app links to; their real text stands on the service's website. */
const legalPage = (title: string) => () =>
  plainPage(
    title,
    `<p>This copy of Wexly runs on your own machine, for development and for trying it out. Nothing that you
    write here leaves it, and there is nothing to agree to.</p>`,
  );

addPages({
  '/community-guidelines': legalPage('Community Guidelines'),
  '/terms-of-service': legalPage('Terms of Service'),
  '/privacy-policy': legalPage('Privacy Policy'),
});

import { forgetPageData } from '#/platform/webView/forgetPageData';
import { clearWithUser } from '#/stores/userData';

/** Where the service's pages find the session that they were handed. */
export const TOKEN_KEY = '/token';
export const TOKEN_COOKIE = 'auth_token';

clearWithUser(() => forgetPageData(TOKEN_KEY, TOKEN_COOKIE));

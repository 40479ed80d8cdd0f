import { FINISHED_ACCOUNT } from './accounts/users';
import { startServer } from './server/server';
import { settings } from './settings';

startServer().then(
  (address) => {
    console.log(`\nWexly is ready: ${address}`);
    console.log(
      `Sign in with any e-mail address; the code is shown here. ${FINISHED_ACCOUNT} is set up already.\n`,
    );
  },
  (error: NodeJS.ErrnoException) => {
    console.error(
      error.code === 'EADDRINUSE'
        ? `Port ${settings.port} is taken. Set WEXLY_PORT to another one.`
        : `The local service does not start: ${error.message}`,
    );
    process.exit(1);
  },
);

/**
 * In a browser nobody has to have a Google or Apple account: each button signs the same test person in. Only
 * the local service takes their tickets, which nobody signed.
 */
let idToken: string | null = null;

function signIn(email: string): void {
  const payload = btoa(JSON.stringify({ email })).replace(/\+/g, '-').replace(/\//g, '_').replace(/=/g, '');
  idToken = `unsigned.${payload}.`;
}

export async function signInWithGoogle(): Promise<void> {
  signIn('google@wexly.test');
}

export async function signInWithApple(_redirectUri: string): Promise<string> {
  signIn('apple@wexly.test');
  return 'Robin Reed';
}

export const getProviderToken = async (): Promise<string | null> => idToken;

export async function signOutOfProvider(): Promise<void> {
  idToken = null;
}

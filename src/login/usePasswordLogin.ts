import { useState } from 'react';

/** The name and password of an internal account. */
export function usePasswordLogin() {
  const [username, setUsername] = useState('');
  const [password, setPassword] = useState('');
  const [showUsernameError, setShowUsernameError] = useState(false);
  const [showPasswordError, setShowPasswordError] = useState(false);
  const isValidInput = !!username.trim() && !!password.trim();

  /** Marks the fields that are still empty; gives whether there are none. */
  function validateForm(): boolean {
    setShowUsernameError(!username.trim());
    setShowPasswordError(!password.trim());
    return isValidInput;
  }

  function clearErrors(): void {
    setShowUsernameError(false);
    setShowPasswordError(false);
  }

  /** A change of either field takes the marks away. */
  const changing = (change: (text: string) => void) => (text: string) => {
    clearErrors();
    change(text);
  };

  function clear(): void {
    clearErrors();
    setUsername('');
    setPassword('');
  }

  return {
    username,
    setUsername: changing(setUsername),
    password,
    setPassword: changing(setPassword),
    showUsernameError,
    showPasswordError,
    isValidInput,
    validateForm,
    clear,
  };
}

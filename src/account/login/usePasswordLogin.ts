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

  function clear(): void {
    setUsername('');
    setPassword('');
    clearErrors();
  }

  return {
    username,
    setUsername,
    password,
    setPassword,
    showUsernameError,
    showPasswordError,
    isValidInput,
    validateForm,
    clearErrors,
    clear,
  };
}

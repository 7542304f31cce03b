import type { Form as Contract } from './types';

export const Form: Contract = ({ onSubmit, username, children }) => (
  <form
    style={{ display: 'contents' }}
    onSubmit={(event) => {
      // The browser would load the page anew, and all that is typed would be lost.
      event.preventDefault();
      onSubmit();
    }}
  >
    {username && <input type="text" autoComplete="username" value={username} readOnly hidden />}
    {children}
  </form>
);

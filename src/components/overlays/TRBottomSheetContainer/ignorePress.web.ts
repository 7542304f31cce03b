const ignore = (event: Event): void => event.stopPropagation();

/** A mouse that is let go after a drag still presses what lies under it. To be called before that. */
export function ignorePress(): void {
  window.addEventListener('click', ignore, true);
  setTimeout(() => window.removeEventListener('click', ignore, true));
}

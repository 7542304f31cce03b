#!/bin/sh
# Starts the browser that CHROMIUM names, without the two pages of its own that it loads into each new window for its
# address bar: a fifth of a short journey's time. Playwright turns features off as well, and only the last such list
# counts, so these join its own.
for argument; do
  shift
  case $argument in
    --disable-features=*) argument=$argument,WebUIOmniboxPopup,WebUIOmniboxAimPopup ;;
  esac
  set -- "$@" "$argument"
done
exec "$CHROMIUM" "$@"

#!/bin/sh
# Installs the given packages. Has to run as root. New machines often install their own updates for some minutes and lock the package
# lists meanwhile. `apt-get install` can wait for that, but `apt-get update` fails, so it is repeated here.
export LC_ALL=C DEBIAN_FRONTEND=noninteractive
tries=150
until output=$(apt-get update -qq 2>&1); do
  case "$output" in *"ould not get lock"*) tries=$((tries - 1)) ;; *) tries=0 ;; esac
  [ $tries -gt 0 ] || break     # other errors, such as an unreachable source, may not matter for these packages
  sleep 2
done
dpkg --configure -a     # finishes an installation that was interrupted
exec apt-get install -y -qq -o DPkg::Lock::Timeout=300 --no-install-recommends "$@"

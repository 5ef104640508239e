#!/bin/sh
# Installs the packages that it is given, as root. A new machine is often busy with its own updates for some minutes:
# `apt-get install` waits for them when it is told to, `update` only gives up.
export LC_ALL=C DEBIAN_FRONTEND=noninteractive
tries=150
until output=$(apt-get update -qq 2>&1); do
  case "$output" in *"ould not get lock"*) tries=$((tries - 1)) ;; *) tries=0 ;; esac
  [ $tries -gt 0 ] || break     # one of its sources may be gone, and the others serve
  sleep 2
done
dpkg --configure -a     # what an earlier installation may have left half done
exec apt-get install -y -qq -o DPkg::Lock::Timeout=300 --no-install-recommends "$@"

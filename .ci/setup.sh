# What a fresh Debian or Ubuntu machine lacks for the game: a virtual screen, software OpenGL, fonts.
# Sourced by ./run and ./test, which set `unseen` when they need the virtual screen. Other systems bring it all along.
if [ "$(uname)" = Linux ] && command -v apt-get >/dev/null; then
  needed="${unseen:+xvfb xauth} libgl1 libgl1-mesa-dri libegl1 libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libfontconfig1 fonts-woowa-bm fonts-quicksand fonts-noto-cjk"
  have=" $(dpkg-query -W -f '${Package}:${db:Status-Status} ' $needed 2>/dev/null || true)"
  missing=
  for package in $needed; do
    case "$have" in *" $package:installed "*) ;; *) missing="$missing $package" ;; esac
  done
  if [ -n "$missing" ]; then
    as_root=
    [ "$(id -u)" = 0 ] || { command -v sudo >/dev/null && as_root=sudo; }
    if [ "$(id -u)" = 0 ] || [ -n "$as_root" ]; then
      echo "Installing what the game needs, once:$missing" >&2
      installing=$(mktemp)
      { $as_root apt-get update -qq && DEBIAN_FRONTEND=noninteractive $as_root apt-get install -y -qq --no-install-recommends $missing; } >"$installing" 2>&1 ||
        { tail -5 "$installing"; echo "Some packages could not be installed; the game tries without them."; } >&2
      rm -f "$installing"
    fi
  fi
fi

# Installs what the game needs on Debian or Ubuntu: OpenGL, fonts and, if `unseen` is set, a virtual screen. Sourced by ./run and ./test.
. "${BASH_SOURCE%/*}/patiently.sh"

# Without these, the SDK prints a welcome, creates a certificate and sends statistics, and doesn't start if the system has no language data.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
no_sdk="Morvex needs the .NET 10 SDK, which is not installed. Download it from https://dot.net/download or, on Ubuntu, run: sudo apt-get install dotnet-sdk-10.0"
command -v dotnet >/dev/null || { echo "$no_sdk" >&2; exit 1; }

if [ "$(uname)" = Linux ] && command -v apt-get >/dev/null; then
  needed="${unseen:+xvfb xauth} libgl1 libgl1-mesa-dri libegl1 libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libfontconfig1 fonts-woowa-bm fonts-quicksand fonts-noto-cjk"
  look() { have=" $(dpkg-query -W -f '${Package}:${db:Status-Status} ' $needed 2>/dev/null || true)"; }
  look
  missing=
  for package in $needed; do
    # A realm needs only one of the libraries, to draw pictures for its players.
    [ "${mode:-}" != realm ] || [ "$package" = libfontconfig1 ] || continue
    case "$have" in *" $package:installed "*) ;; *) missing="$missing $package" ;; esac
  done
  if [ -n "$missing" ]; then
    echo "The game needs packages that are not installed yet:$missing" >&2
    as_root=
    [ "$(id -u)" = 0 ] || as_root=sudo
    if [ -n "$as_root" ] && ! { command -v sudo >/dev/null && sudo true; }; then
      trouble="Ask an administrator to install them."
    else
      log=$(mktemp)
      patiently "Installing them" "$log" $as_root "${BASH_SOURCE%/*}/install.sh" $missing ||
        trouble="They could not be installed. Check the internet connection and try again. $(grep -m1 '^E: ' "$log" || true)"
      rm -f "$log"
      look     # the build uses the fonts that are installed now
    fi
    if [ -n "${trouble:-}" ]; then
      libraries=$(/sbin/ldconfig -p)
      for library in libfontconfig.so.1 libGL.so.1 libX11.so.6; do
        case "$libraries" in *"$library "*) ;; *) echo "$trouble" >&2; exit 1 ;; esac
      done
      echo "$trouble The game will try to start without them." >&2
    fi
  fi
fi

# Sourced by ./run, which sets root, bin, mode and speed (ahead or plain). `build` builds what has changed since the last time.

# Prints a checksum that changes when a file in these folders is written, renamed or deleted. On a Mac, `find` has no -printf.
state_of() { (cd "$root" && { find $* -type f -printf '%p %s %T@\n' 2>/dev/null || find $* -type f -exec cksum {} +; } | LC_ALL=C sort | cksum); }

build() {
  local built=$root/artifacts/built code content what words="Building what has changed" once=() output=$root/artifacts/build.log result=0
  # A new SDK or runtime adds a folder, so it changes the checksum, too.
  code="$(state_of src 'Directory.*' .ci/build.sh) $(ls -d "$(dirname "$(readlink -f "$(command -v dotnet)")")"/{sdk,shared/*}/* 2>/dev/null | cksum)"
  content="$(state_of content) $(grep -o 'fonts-[^ ]*' <<<"${have:-}" | cksum)"     # the content includes the installed fonts
  ! is_current || return 0
  # MSBuild can't copy the libraries there.
  [[ $root != *\'* ]] || { echo "The game can't be built in a folder whose path contains an apostrophe: $root. Rename the folder and start ./run again." >&2; exit 1; }
  mkdir -p "$root/artifacts" 2>/dev/null || true
  [ -w "$root/artifacts" ] || { echo "You don't have permission to write to $root/artifacts, where the game is built. Copy the game to a folder of your own and run it there." >&2; exit 1; }
  if command -v flock >/dev/null; then
    exec 9>"$root/artifacts/lock"
    flock -n 9 || patiently "Waiting for another ./run that is building the game" /dev/null flock 9
    ! is_current || { exec 9>&-; return 0; }
  fi
  if [ -f "$built" ]; then
    : >"$built"      # so that an interrupted build doesn't count as finished
  else
    words="Building the game: the first time takes two or three minutes"
    once=(-nodeReuse:false -p:UseSharedCompilation=false)     # leaves no compiler in memory while somebody plays
  fi
  patiently "$words" "$output" dotnet build "$root/src/Client" -c Release --nologo -v minimal -tl:off -clp:NoSummary "${what[@]}" ${once[@]+"${once[@]}"} 9>&- || result=$?
  if [ $result != 0 ]; then explain "$output"; exit $result; fi
  faults "$output"
  printf '%s\n' "$code" "$content" "$speed" >"$built"
  exec 9>&-
}

# True if everything is up to date. Otherwise, sets `what` to the arguments for the build.
is_current() {
  local known_code='' known_content='' known_speed=''
  if [ -f "$built" ] && [ -f "$bin/Morvex.dll" ]; then { read -r known_code; read -r known_content; read -r known_speed; } <"$built" || true; fi
  what=(-p:Ahead="$([ "$speed" = ahead ] && echo true || echo false)")
  if [ "$code" = "$known_code" ] && { [ "$speed" = plain ] || [ "$known_speed" = ahead ]; }; then
    [ "$content" != "$known_content" ] || return 0
    speed=$known_speed
    what=(-t:Forge --no-restore -p:BuildProjectReferences=false -p:Ahead="$([ "$known_speed" = ahead ] && echo true || echo false)")
  fi
  return 1
}

# Prints each problem that the build found once. A realm shows no text, so missing fonts are no problem for it.
faults() { grep -vE '^ *(.* -> .*|Content: .*|Build (succeeded|FAILED).*|[0-9]+ (Warning|Error)\(s\)|Time Elapsed .*|Determining projects .*|Restored .*|.* up-to-date for restore\.|)$' "$1" | awk -v mode=$mode '(mode != "realm" || !/ The font /) && !seen[$0]++' >&2 || true; }

# Says why the build failed, and what to do.
explain() {
  if grep -q NETSDK1045 "$1"; then echo "$no_sdk"
  elif grep -qi 'no space left' "$1"; then echo "The disk is full. Building the game takes 2 GB: free some space and start ./run again."
  elif [ $result = 137 ] || grep -qE '(^|[0-9]) *Killed|code 137|MSB4166|OutOfMemory' "$1"; then echo "This machine ran out of memory. Close other programs and start ./run again: it continues where it stopped."
  elif grep -q 'error NU' "$1"; then echo "The libraries that the game needs could not be downloaded. Check the internet connection and start ./run again: it continues where it stopped."
  else faults "$1"; echo "The game could not be built. The full output is in $1"; fi >&2
}

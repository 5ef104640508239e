# Builds what ./run needs, and only what has changed since; sourced by it. Expects root, bin and speed (ahead or plain).

# Changes with every file that is written, renamed or deleted below these folders. Where `find` cannot tell, everything counts as changed.
state_of() { (cd "$root" && find "$@" -type f -printf '%p %s %T@\n' 2>/dev/null | LC_ALL=C sort | cksum) || date; }

build() {
  local built=$root/artifacts/built code content known_code='' known_content='' known_speed=''
  # another SDK or runtime lies in another folder
  code="$(state_of src Directory.*.props Directory.*.targets .ci/build.sh) $(ls -d "$(dirname "$(readlink -f "$(command -v dotnet)")")"/{sdk,shared/*}/* 2>/dev/null | cksum)"
  content="$(state_of content) $(grep -o 'fonts-[^ ]*' <<<"${have:-}" | cksum)"     # fonts are packed too
  if [ -f "$built" ] && [ -f "$bin/Morvex.dll" ]; then { read -r known_code; read -r known_content; read -r known_speed; } <"$built" || true; fi
  local what=(-p:Ahead="$([ "$speed" = ahead ] && echo true || echo false)")
  if [ "$code" = "$known_code" ] && { [ "$speed" = plain ] || [ "$known_speed" = ahead ]; }; then
    [ "$content" != "$known_content" ] || return 0
    what=(-t:Forge --no-restore -p:BuildProjectReferences=false -p:Ahead="$([ "$known_speed" = ahead ] && echo true || echo false)")
    speed=$known_speed
  fi
  rm -f "$built"      # until all of it stands
  mkdir -p "$root/artifacts"
  local doing=$root/artifacts/doing output=$root/artifacts/build.log
  if [ -f "$bin/Morvex.dll" ]; then echo "Building what has changed"; else echo "Building the game: the first time takes two or three minutes"; fi >"$doing"
  tell "$doing" & local teller=$!
  local result=0
  MORVEX_DOING=$doing dotnet build "$root/src/Client" -c Release --nologo -v minimal -tl:off -clp:NoSummary "${what[@]}" >"$output" 2>&1 || result=$?
  rm -f "$doing"
  wait $teller
  grep -vE '^ *(.* -> .*|Content: .*|Build succeeded.*|[0-9]+ (Warning|Error)\(s\)|Time Elapsed .*|Determining projects .*|Restored .*|.* up-to-date for restore\.|)$' "$output" >&2 || true    # faults of code and content
  [ $result = 0 ] || exit $result
  printf '%s\n' "$code" "$content" "$speed" >"$built"
}

# What is being done, until the file that says so is gone: on one line that changes; where nobody watches, a line for each step.
tell() {
  local now='' before=''
  while [ -f "$1" ] && kill -0 $$ 2>/dev/null; do
    now=$(cat "$1" 2>/dev/null || true)
    if [ -t 2 ]; then printf '\r\033[K%s' "$now" >&2
    elif [ -n "$now" ] && [ "${now%%:*}" != "${before%%:*}" ]; then echo "$now" >&2; fi
    before=${now:-$before}
    sleep 0.2
  done
  [ ! -t 2 ] || printf '\r\033[K' >&2
}

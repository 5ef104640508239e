# patiently WORDS LOG COMMAND...: runs COMMAND with its output in the file LOG, and meanwhile shows WORDS and the time that has passed.
# COMMAND can change the words: it writes new ones into the file that MORVEX_DOING names.
patiently() {
  local doing result=0 log=$2
  doing=$(mktemp)
  echo "$1" >"$doing"
  shift 2
  tell "$doing" & local teller=$!
  trap 'rm -f "$doing"; while kill -0 $teller 2>/dev/null; do sleep 0.05; done; echo "Stopped. The next start will continue from here." >&2; exit 130' INT
  (MORVEX_DOING=$doing "$@"; exit $?) >"$log" 2>&1 || result=$?     # `exit` keeps this shell running, so that it can log if the command is killed
  trap - INT
  rm -f "$doing"
  wait $teller
  return $result
}

# tell FILE: shows the words in FILE until the file is deleted. If the output isn't a terminal, prints a line for each step instead.
tell() {
  trap '' INT
  local now='' before='' since=$SECONDS time
  while [ -f "$1" ] && kill -0 $$ 2>/dev/null; do
    now=$(cat "$1" 2>/dev/null || true)
    now=${now:-$before}     # empty while it is being written
    time=$((SECONDS - since))
    if [ -t 2 ]; then printf '\r\033[K%s  %d:%02d' "$now" $((time / 60)) $((time % 60)) >&2
    elif [ "${now%%:*}" != "${before%%:*}" ]; then echo "$now" >&2; fi
    before=$now
    sleep 0.2
  done
  [ ! -t 2 ] || printf '\r\033[K' >&2
}

# patiently WORDS LOG COMMAND...: runs a command whose own output goes into LOG, and shows meanwhile what is being done and for
# how long. The command may put newer words into the file that MORVEX_DOING names.
patiently() {
  local doing result=0 log=$2
  doing=$(mktemp)
  echo "$1" >"$doing"
  shift 2
  tell "$doing" & local teller=$!
  trap 'rm -f "$doing"; while kill -0 $teller 2>/dev/null; do sleep 0.05; done; echo "Stopped. The next start will continue from here." >&2; exit 130' INT
  (MORVEX_DOING=$doing "$@"; exit $?) >"$log" 2>&1 || result=$?     # a crash is told in the log, too
  trap - INT
  rm -f "$doing"
  wait $teller
  return $result
}

# Until the file that says it is gone: on one line that changes; where nobody watches, a line for each step.
tell() {
  trap '' INT
  local now='' before='' since=$SECONDS time
  while [ -f "$1" ] && kill -0 $$ 2>/dev/null; do
    now=$(cat "$1" 2>/dev/null || true)
    now=${now:-$before}     # it was just being written
    time=$((SECONDS - since))
    if [ -t 2 ]; then printf '\r\033[K%s  %d:%02d' "$now" $((time / 60)) $((time % 60)) >&2
    elif [ "${now%%:*}" != "${before%%:*}" ]; then echo "$now" >&2; fi
    before=$now
    sleep 0.2
  done
  [ ! -t 2 ] || printf '\r\033[K' >&2
}

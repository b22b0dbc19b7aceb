# Sourced by ./play, ./test, ./dev and CI: says what this machine lacks, and installs it where that is allowed.
#   needs THING...   with THING one of: sdk, drawing, window, letters

missing=()

has_library() { case "$libraries" in *"$1"*) ;; *) missing+=("$2") ;; esac; }

needs() {
  local thing libraries
  for thing in "$@"; do
    if [ "$thing" = sdk ] && ! command -v dotnet >/dev/null; then
      echo "Velmora is built with the .NET 10 SDK, which this machine lacks: install the package dotnet-sdk-10.0." >&2
      return 1
    fi
  done
  [ "$(uname)" = Linux ] || return 0
  libraries=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p)
  for thing in "$@"; do
    case "$thing" in
      drawing)
        has_library libEGL.so.1 libegl1
        has_library libGL.so.1 libgl1
        ;;
      window)
        [ -n "$DISPLAY" ] && [ -z "$WAYLAND_DISPLAY" ] || continue
        has_library libX11.so.6 libx11-6
        has_library libXext.so.6 libxext6
        has_library libXcursor.so.1 libxcursor1
        has_library libXi.so.6 libxi6
        has_library libXrandr.so.2 libxrandr2
        ;;
      letters) # Japanese and Chinese ones
        [ -f /usr/share/unifont/unifont.hex ] || missing+=(unifont)
        ;;
    esac
  done
  [ ${#missing[@]} -gt 0 ] || return 0
  if [ "$(id -u)" = 0 ] && command -v apt-get >/dev/null; then
    echo "Installing ${missing[*]} …" >&2
    apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "${missing[@]}" libgl1-mesa-dri >/dev/null
  else
    echo "This machine lacks ${missing[*]}. On Debian and Ubuntu: sudo apt install ${missing[*]}" >&2
    # The game says itself which letters it cannot show, and goes on.
    [ "${missing[*]}" = unifont ]
  fi
}

# Sourced by ./play and ./test: makes sure that a fresh Linux machine has what they need.
# Installs only as root or with a sudo that asks nothing; else it says what is missing.

cd "$(dirname "${BASH_SOURCE[0]}")/.."
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

if ! command -v dotnet >/dev/null; then
  echo "Korrin needs the .NET SDK 10. See https://dotnet.microsoft.com/download, or install the package dotnet-sdk-10.0." >&2
  exit 1
fi

as_root() {
  if [ "$(id -u)" = 0 ]; then "$@"; else sudo -n "$@" 2>/dev/null; fi
}

# has NAME…: whether these programs and libraries are there, however they are packed.
has() {
  local name
  for name; do
    command -v "$name" >/dev/null || /sbin/ldconfig -p 2>/dev/null | grep -qF "$name" || return 1
  done
}

# need_packages WHAT SIGNS PACKAGE…: installs Debian packages that are not there yet. Other systems have the same under other names: where
# the signs, programs or libraries, are missing, it says so.
need_packages() {
  local what=$1 signs=$2 missing=() package
  shift 2
  if ! command -v dpkg-query >/dev/null; then
    # shellcheck disable=SC2086
    has $signs || echo "Korrin needs $what, but not all of this is here: $signs. Please install them; Debian's packages are called $*." >&2
    return 0
  fi
  for package; do
    dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
  done
  [ ${#missing[@]} = 0 ] && return 0
  echo "Installing $what: ${missing[*]}"
  { as_root apt-get update -qq && as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "${missing[@]}"; } >/dev/null \
    || { echo "Could not install them. Please run: sudo apt-get install ${missing[*]}" >&2; return 1; }
}

# Without a screen the game draws on a virtual one. Only Linux can be without.
with_screen() {
  if [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; then "$@"; return; fi
  need_packages "a virtual screen" xvfb-run xvfb xauth || return
  xvfb-run -a -s "-screen 0 1920x1080x24" "$@"
}

need_graphics() {
  [ "$(uname)" = Linux ] || return 0
  if [ "$(uname -m)" != x86_64 ]; then
    echo "Under Linux Korrin runs on x64 processors only: its window library comes for no others. This one is $(uname -m)." >&2
    return 1
  fi
  need_packages "graphics libraries" "libGL.so.1 libX11.so.6 libXrandr.so.2 libXi.so.6 libXcursor.so.1 libXinerama.so.1" \
    libgl1 libgl1-mesa-dri libglx-mesa0 libx11-6 libxrandr2 libxi6 libxcursor1 libxinerama1
}

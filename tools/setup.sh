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

# need_packages WHAT PACKAGE…: installs Debian packages that are not there yet.
need_packages() {
  local what=$1 missing=() package
  shift
  command -v dpkg-query >/dev/null || return 0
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
  need_packages "a virtual screen" xvfb xauth || return
  xvfb-run -a -s "-screen 0 1920x1080x24" "$@"
}

need_graphics() {
  [ "$(uname)" = Linux ] || return 0
  need_packages "graphics libraries" libgl1 libgl1-mesa-dri libglx-mesa0 libx11-6 libxrandr2 libxi6 libxcursor1 libxinerama1
}

# Read by the commands at the repository's top: builds what is out of date, and sees to a screen.
cd "$(dirname "${BASH_SOURCE[0]}")/.." || exit
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 MSBUILDDISABLENODEREUSE=1
# "test" reads the SDK's messages.
export DOTNET_CLI_UI_LANGUAGE=en
# The SDK would else refuse to start where the system has no Unicode library.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
# Builds leave the content to build_content, which can work beside them.
export PackContent=false
# Whether a package has known faults is asked by "test lint" only: nobody needs a network to build or to play.
export NuGetAudit=false
umask 022
stamps=artifacts/stamps

fail() {
  echo "$*" >&2
  exit 1
}

# An older SDK would only say that it can't read the solution.
[[ $(dotnet --list-sdks 2>/dev/null) =~ (^|$'\n')10\. ]] || fail "Brimoth needs the .NET SDK 10: https://dotnet.microsoft.com/download"

# True when one of the files or folders has changed since the stamp; a folder has, when something in it was removed. The time of the
# change counts, not that of the contents: a file may be put back with its old one.
changed_since() {
  local stamp=$stamps/$1
  shift
  [ ! -e "$stamp" ] || [ -n "$(find "$@" -newercm "$stamp" -print -quit)" ]
}

# Runs a command quietly, and shows what it wrote only when it fails.
quietly() {
  local log
  log=$(mktemp)
  if ! "$@" >"$log" 2>&1 </dev/null; then
    grep -E 'error [A-Z]+[0-9]+|^error' "$log" | sort -u | head -40 >&2 || tail -40 "$log" >&2
    rm -f "$log"
    fail "failed: $*"
  fi
  rm -f "$log"
}

# Builds lie in the checkout, which may be another user's or on a medium that can't be written.
need_writable_folder() {
  { mkdir -p "$stamps" && [ -w "$stamps" ]; } 2>/dev/null || fail "Brimoth is built in its own folder, which you can't write to: $PWD"
}

# when_changed STAMP "FOLDER.." COMMAND..: runs the command unless it has succeeded since the last change in the folders.
when_changed() {
  local name=$1 inputs=$2 fresh code=0
  shift 2
  # shellcheck disable=SC2086
  changed_since "$name" $inputs || return 0
  need_writable_folder
  # The compiler skips what is older than its output. So a file that was put back with its old time gets a new one.
  # shellcheck disable=SC2086
  [ ! -e "$stamps/$name" ] || find $inputs -type f -newercm "$stamps/$name" ! -newermm "$stamps/$name" -exec touch -c {} + || true
  fresh=$(mktemp "$stamps/XXXXXX")
  ("$@") || code=$?
  # So does what was saved meanwhile.
  # shellcheck disable=SC2086
  find $inputs -type f -newercm "$fresh" -exec touch -c {} + || true
  if [ $code != 0 ]; then
    rm -f "$fresh"
    exit $code
  fi
  mv "$fresh" "$stamps/$name"
}

restore() { when_changed restore "Brimoth.slnx Directory.*.props */*/*.csproj" quietly dotnet restore Brimoth.slnx -m:1; }

# build PROJECT: compiles a project, or the solution, and what it stands on. They stand on each other, so one process is
# as fast as many.
build() {
  local inputs="src Directory.*.props .editorconfig"
  case $1 in tests/*) inputs+=" $1 tests/Harness" ;; *.slnx) inputs+=" tests" ;; esac
  when_changed "${1##*/}" "$inputs" compile "$@"
}

# The analyzers take longer than the compiler: only "test" and "test lint" run them.
compile() {
  echo "building $1" >&2
  restore
  DOTNET_TieredPGO=0 quietly dotnet build -c Release --no-restore -m:1 -v quiet -p:RunAnalyzers=false "$@"
}

# What players start: the window and the server side by side, compiled ahead for this machine, since players wait for them.
# The first time they wait for this as well: the content is packed meanwhile, and what it has compiled is used again.
game=artifacts/bin/Play/ready
build_game() {
  [ -e "$stamps/game" ] || echo "The first start builds the game, which takes about a minute." >&2
  build src/Pack
  build_content &
  local content=$!
  when_changed game "src Directory.*.props" publish
  wait $content
}

# The folder is named by a property, relative to the project: "-o" breaks on a comma or an apostrophe in its path.
publish() {
  echo "building the game" >&2
  quietly dotnet publish src/Desktop -c Release --use-current-runtime --no-self-contained -v quiet \
    -p:PublishDir=../../$game/ -p:RunAnalyzers=false
  # It has restored the packages for one runtime only.
  rm -f "$stamps/restore"
}

# The bundles that the game loads, from content/. The game's code only checks them, so a change of it alone packs nothing.
build_content() {
  [ -e artifacts/content/builtin.zip ] || rm -f "$stamps/content"
  when_changed content "content src/Pack src/Engine/Files src/Engine/Rigs Directory.*.props" check_content
}

# Checks the content against the present code, and packs it. Pack sees by itself whether that is needed.
check_content() {
  build src/Pack
  dotnet artifacts/bin/Pack/release/Brimoth.Pack.dll content artifacts/content >&2 </dev/null || fail "the content has faults"
}

# The system's folder for the data of a user's programs: the one that the window finds by itself.
user_data() {
  case $(uname) in
    Darwin) echo "$HOME/Library/Application Support" ;;
    MINGW* | MSYS* | CYGWIN*) echo "$LOCALAPPDATA" ;;
    *)
      # As the window, it ignores a relative one.
      [[ ${XDG_DATA_HOME-} == /* ]] || XDG_DATA_HOME=$HOME/.local/share
      echo "$XDG_DATA_HOME"
      ;;
  esac
}

# install_packages PACKAGE..: on Debian and its kin, as root; else says what is missing.
install_packages() {
  if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
    echo "installing $*" >&2
    quietly apt-get -o DPkg::Lock::Timeout=300 update
    quietly env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 install -y --no-install-recommends "$@"
  else
    fail "This needs packages that are not installed; as root: apt-get install $*"
  fi
}

# Not "grep -q": it ends early, which fails the pipe.
has_library() { /sbin/ldconfig -p | grep "$1" >/dev/null; }

# Korean screens are drawn and measured with a font of the machine. Other systems than Linux come with one.
need_fonts() {
  [ "$(uname)" != Linux ] || [ -n "$(find /usr/share/fonts -name 'NotoSansCJK*' -print -quit 2>/dev/null)" ] ||
    install_packages fonts-noto-cjk
}

# A desktop has a screen. Elsewhere a virtual one is started, drawn by software, and ends with the command.
need_screen() {
  [ "$(uname)" = Linux ] || return 0
  [ -z "${DISPLAY-}${WAYLAND_DISPLAY-}" ] || return 0
  if ! command -v Xvfb >/dev/null || ! has_library libGL.so.1 || ! has_library libXcursor.so.1 || ! has_library libXrandr.so.2 \
    || ! has_library libXi.so.6 || ! has_library libXss.so.1 || [ -z "$(find /usr/lib -name swrast_dri.so -print -quit)" ]; then
    install_packages xvfb libgl1 libgl1-mesa-dri libxcursor1 libxrandr2 libxi6 libxss1 libxext6 libxfixes3
  fi
  local number
  number=$(mktemp)
  Xvfb -displayfd 3 -screen 0 1280x1400x24 -nolisten tcp 3>"$number" >/dev/null 2>&1 &
  screen=$!
  trap 'kill $screen 2>/dev/null' EXIT
  for _ in $(seq 100); do
    [ ! -s "$number" ] || break
    sleep 0.1
  done
  [ -s "$number" ] || fail "The virtual screen did not start."
  DISPLAY=:$(cat "$number")
  export DISPLAY
  rm -f "$number"
}

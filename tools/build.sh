# Shared by ./play, ./test and bench/run: installs what is missing and builds.

# With --help, the script that includes this one prints its own opening comment.
if [ "${1:-}" = --help ]; then
    sed -n '2,/^[^#]/s/^# \?//p' "$0"
    exit
fi

cd "$(dirname "${BASH_SOURCE[0]}")/.."

# Installs the packages of packages.txt, and any that are named, as far as this machine lacks them.
install_packages() {
    local missing=()
    while read -r package; do
        [ -z "$package" ] || [ "$(dpkg-query -Wf '${db:Status-Status}' "$package" 2>/dev/null)" = installed ] ||
            missing+=("$package")
    done < <(cat packages.txt; printf '\n%s' "$@"; echo)
    [ ${#missing[@]} -gt 0 ] || return 0
    echo "Installing ${missing[*]}"
    local root=()
    [ "$(id -u)" = 0 ] || root=(sudo)
    "${root[@]}" apt-get update -qq
    DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -qq -y --no-install-recommends "${missing[@]}" >/dev/null
}

# Turns ninja's lines into a percentage: one line that counts up on a terminal, otherwise a line for each tenth.
show_progress() {
    local line percent shown=0
    while IFS= read -r line; do
        [[ $line =~ ^\[([0-9]+)/([0-9]+)\]\ (Building|Linking) ]] || continue
        percent=$((100 * BASH_REMATCH[1] / BASH_REMATCH[2]))
        if [ -t 1 ]; then
            printf '\r%3d %%' $percent
        elif ((percent / 10 > shown / 10)); then
            echo "$percent %"
        fi
        shown=$percent
    done
    [ ! -t 1 ] || printf '\r     \r'
}

# build FOLDER TARGETS... -- CMAKE-OPTIONS...
build() {
    local folder=build/$1 targets=()
    shift
    while [ $# -gt 0 ] && [ "$1" != -- ]; do
        targets+=("$1")
        shift
    done
    [ $# -eq 0 ] || shift
    if ! (set -o pipefail; { cmake -G Ninja -B "$folder" "$@" && ninja -C "$folder" "${targets[@]}"; } 2>&1 |
        tee "$folder.log" | show_progress); then
        grep -vE '^\[[0-9]+/[0-9]+\]' "$folder.log" | tail -n 60
        echo "The build failed; all of it is in $folder.log"
        return 1
    fi
}

# For ./play and ./test: installs what is missing, then builds.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

packages=(
    clang-19 lld-19 libclang-rt-19-dev cmake ninja-build ccache pkg-config
    libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libimgui-dev
    nlohmann-json3-dev libfmt-dev libzip-dev libssl-dev libcurl4-openssl-dev libsqlite3-dev
    libgtest-dev libgmock-dev
    fonts-quicksand fonts-dejavu-core libegl1 libgl1 libgl1-mesa-dri libnotify-bin xdg-utils
)

fail() {
    echo "$(basename "$0"): $*" >&2
    exit 1
}

install_missing() {
    command -v apt-get >/dev/null || return 0 # not Debian: configuring tells what it lacks
    local there missing as_root=
    there=$(dpkg-query -W -f='${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null | sed -n 's/^installed //p')
    missing=$(printf '%s\n' "${packages[@]}" | grep -vxF "$there")
    [ -n "$missing" ] || return 0

    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || fail "as root, install:" $missing
        as_root=sudo
    fi
    echo "Installing" $missing
    $as_root apt-get -qq update &&
        $as_root env DEBIAN_FRONTEND=noninteractive apt-get -qq install --no-install-recommends $missing >/dev/null ||
        fail "the packages couldn't be installed:" $missing
}

# build PRESET TARGET...
build() {
    local preset=$1
    shift
    install_missing
    cd "$root" || exit
    [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset" >/dev/null || fail "configuring the build failed"
    cmake --build "build/$preset" --target "$@" || fail "the build failed"
    cd "$OLDPWD" || exit
}

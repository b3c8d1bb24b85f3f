# For scripts that open windows without anybody looking: makes sure that a virtual screen can be had.
# Installs what is missing where it may, and otherwise says which command does.

screen_packages=(xvfb xauth xdotool libgl1 libgl1-mesa-dri libglx-mesa0)

has_library() { find /usr/lib /usr/lib64 -name "$1" -print -quit 2>/dev/null | grep -q .; }

has_screen() {
  command -v Xvfb >/dev/null && command -v xauth >/dev/null && command -v xdotool >/dev/null &&
    has_library libGLX_mesa.so.0 && has_library swrast_dri.so
}

install_screen() {
  [ "$(id -u)" = 0 ] && command -v apt-get >/dev/null || return 1
  apt-get update -qq
  DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${screen_packages[@]}"
}

need_screen() {
  has_screen || install_screen >/dev/null || {
    echo "A virtual screen, a key presser and software OpenGL are missing. Please run:" >&2
    echo "  sudo apt-get install ${screen_packages[*]}" >&2
    exit 1
  }
}

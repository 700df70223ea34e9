#!/usr/bin/env bash
# Checks the formatting, builds everything and runs every test, those in a real window included.
set -euo pipefail
cd "$(dirname "$0")"
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

if command -v dpkg >/dev/null; then
    missing=()
    for package in xvfb xauth xdotool libgl1 libglx-mesa0 libgl1-mesa-dri dbus; do
        dpkg -s "$package" >/dev/null 2>&1 || missing+=("$package")
    done
    if [ ${#missing[@]} -gt 0 ]; then
        echo "The tests need these packages, which only root can install: ${missing[*]}" >&2
        as_root=$([ "$(id -u)" = 0 ] || command -v sudo) || exit 1
        $as_root apt-get update -qq
        $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "${missing[@]}"
    fi
    export KORVANE_SKIP_NOTHING=1
fi

dotnet build -c Release
Configuration=Release dotnet format --no-restore --verify-no-changes
dotnet test -c Release --no-build

tour=(dotnet run -c Release --no-build --project tools/Korvane.Tour --)
if command -v xvfb-run >/dev/null; then
    tour=(env SDL_VIDEO_DRIVER=x11 xvfb-run --auto-servernum --server-args="-screen 0 2560x1440x24 -noreset" "${tour[@]}")
fi
"${tour[@]}" --out TestResults/tour
"${tour[@]}" --out TestResults/tour/full-quality --full-quality --only Base Raid

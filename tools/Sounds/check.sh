#!/bin/bash
# Checks sounds by eye: ./check.sh SHEET.png FILE.ogg... prints their levels and draws a sheet of spectrograms to 8 kHz.
# Needs Debian's sox and imagemagick.
set -e
sox --version >/dev/null
sheet=$1; shift
dir=$(mktemp -d)
printf '%-32s %8s %8s %8s %8s\n' name seconds 'RMS dB' 'peak dB' DC
levels='/^DC/{d=$3} /^Pk lev/{p=$4} /^RMS lev/{r=$4} /^Length/{l=$3} END{printf "%-32s %8.3f %8.1f %8.1f %8.4f\n", n, l, r, p, d}'
for f; do
  name=$(basename "$f" .ogg)
  sox "$f" -n stats 2>&1 | awk -v n="$name" "$levels"
  sox "$f" -n remix - rate 16k spectrogram -x 400 -y 129 -z 75 -t "$name" -o "$dir/$name.png" 2>/dev/null
done
montage "$dir"/*.png -tile 4x -geometry +2+2 "$sheet"
rm -r "$dir"

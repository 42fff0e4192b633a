#!/usr/bin/env bash
# Writes the game's logo: content/make/sprites/logo.sh (needs ImageMagick)
set -euo pipefail
cd "$(dirname "$0")/../.."
font=package/font/Exo2-SemiBold.ttf
work=$(mktemp -d)
trap 'rm -r "$work"' EXIT

convert -size 1800x540 xc:none -font $font -pointsize 380 -fill white -gravity center -kerning 18 -annotate +0-72 QX4 \
  -background none -shear 10x0 -gravity center -extent 1800x540 "$work/mask.png"
convert -size 1800x540 gradient:'#FFFFFF'-'#7FC4E8' \( "$work/mask.png" -alpha extract \) -alpha off -compose CopyOpacity -composite "$work/letters.png"
convert "$work/letters.png" \
  -font $font -pointsize 62 -gravity south -kerning 30 -fill '#06182C' -stroke '#06182C' -strokewidth 13 -annotate +14+14 'AIR COMBAT' \
  -fill '#FFB63A' -stroke '#FFB63A' -strokewidth 2 -annotate +14+14 'AIR COMBAT' -stroke none \
  -fill '#38D6FF' -draw 'polygon 254,488 544,488 537,496 247,496' -draw 'polygon 1262,488 1552,488 1545,496 1255,496' "$work/flat.png"
convert "$work/flat.png" \( +clone -background '#02101EC0' -shadow 100x14+0+6 \) +swap -background none -layers merge +repage \
  -gravity center -extent 1800x540 -resize 900x270 -depth 8 resources/Logo/loading_logo_EN.png

# The other stores and languages have the same one, in the size that the client shows it in.
for other in ZH:900x270 Google_EN:700x233 Google_ZH:660x248 EN_Orvane:677x296; do
  size=${other#*:}
  convert resources/Logo/loading_logo_EN.png -background none -resize "$size" -gravity center -extent "$size" -strip "resources/Logo/loading_logo_${other%:*}.png"
done

#!/usr/bin/env bash
# Pictures of the four puzzles at their best moment, and solved: tools/Showroom/puzzles.sh FOLDER
set -euo pipefail
folder=$(realpath "$1")
. "$(dirname "$0")/../setup.sh"
need_graphics
dotnet build tools/Showroom -c Release -v quiet
shoot() { with_screen dotnet tools/Showroom/bin/Release/net10.0/Showroom.dll --picture "$folder/$1.png" --size 1280x720 --peace "${@:2}"; }
almo=(--hero WizardMain --wand CompassNeedle --pose WildStrokes,0.37 --play "wait 30")
pond=(--place FireflyPond --hour night --mission ViewFromAbove --time 3.2)
court=(--place GlassCourt --hour dusk)
head=(--place LostHead --mission Heavy --time 3.6)
pier=(--place PierEnd --hour dusk --play "wait 1.2; press Interaction")

shoot fireflies "${almo[@]}" "${pond[@]}" --frames 2 --gap 0.15 --stand "-1.4,0,-8.4,290;-5,0,-7.1,290" --shot "-1.2,1.5,-2.8/-6.1,2,-7.4/50"
shoot mirrors "${court[@]}" --play "wait 30" --frames 2 --time 2.6 --gap 0.25 --stand -6.1,0.12,-7.75,207 --pose KelpPull,0.16 --shot "-9.2,3.2,-2.2/-3.9,0.7,-12.5/50"
shoot head "${almo[@]}" "${head[@]}" --frames 1 --stand -0.55,0,-2.44,209 --shot "3.4,3.6,1.7/-1.2,2.1,-9/53"
shoot chest "${pier[@]}" --frames 2 --time 3.8 --gap 0.15 --stand -5.45,0,-5.5,147 --pose KelpPull,0.16 --shot "-14.9,1.1,-11/-7.8,0,-5.4/53"

shoot solved-fireflies "${almo[@]}" "${pond[@]}" --frames 3 --gap 0.8 --stand "-1.4,0,-8.4,290;-7.6,0,-6.6,235" --shot "-4.2,1.5,-3.2/-8.6,2.1,-8/50"
shoot solved-mirrors "${court[@]}" --play "wait 1; press Interaction" --frames 3 --time 9.5 --gap 0.4 --stand 6.6,0.12,-13.4,140 --pose Cheer,0.5 --shot "-2.5,3.4,-2.8/-1.6,0.6,-13/58"
shoot solved-head "${almo[@]}" "${head[@]}" --frames 2 --gap 1.6 --stand "-0.55,0,-2.44,209;-1.5,0,-8,165" --shot "0.8,1.7,-3.2/-0.5,3.7,-12/52"
shoot solved-chest "${pier[@]}" --frames 3 --time 5.1 --gap 0.2 --stand -5.45,0,-5.5,290 --pose Cheer,0.5 --shot "-14.9,1.6,-9.6/-7.8,1.2,-5.4/46"

// Draws only the depth of walls, with the peephole, while a wall hides the hero.
#include "air.glsl"

in vec3 at;
in vec3 side;
flat in vec4 surface_;

#include "wayfree.glsl"

void main() { KeepWayFree(FirstFacade); }

// How far walls are, but for what thins out.
#include "thin.glsl"

in vec3 at;
in vec3 side;

uniform vec3 Eye;

#include "wayfree.glsl"

void main() { KeepWallFree(); }

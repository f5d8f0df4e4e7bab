#include "air.glsl"
#include "puffs.glsl"

// The side of the storm that faces the eye, as puffs of dust. There is no mesh: each vertex works out its place from its number.
uniform mat4 ViewProjection;
uniform vec4 StormPlace; // middle, radius, height (m)

out vec2 small; // where the small puffs are
out float across; // how much light comes along the storm's side
out float thick; // how much dust the eye looks into: little at the rims and over the water
out vec3 shade; // what the dust looks like in its valleys,
out vec3 sunny; // what light adds on its puffs,
out vec3 fire; // and where it is so thin that it burns; all behind the haze

const int Columns = 44, Rows = 14;
const float Width = 3.4 / float(Columns); // of a column, in radians
const float Round = 15.0; // large puffs around the storm
const float Clear = 45.0; // metres before the eye in which dust covers nothing, such as the deck that the eye stands on

// Higher dust moves faster.
vec2 Swirl(float turn, float up) { return vec2((turn + Time * 0.05 + up * 0.4) / 6.2831853 * Round, up * 3.4); }

// A place on the surface of the dust, from the water (0) to the closed top (1).
vec3 Skin(float turn, float up)
{
    float puff = Puff(Swirl(turn, up), Round).z, swirl = turn + Time * 0.05;
    float crown = StormPlace.w * (0.78 + 0.10 * sin(swirl * 4.0 + 1.3) + 0.05 * sin(swirl * 9.0));
    float rise = up * (1.6 - 0.6 * up), close = smoothstep(0.7, 1.0, up);
    float reach = StormPlace.z * (0.9 + 0.34 * rise * rise) + 30.0 * puff - 4.0 - 80.0 * close * close + 34.0 * exp(-up * 9.0); // a skirt of spray on the water
    return vec3(StormPlace.x + sin(turn) * reach, crown * rise + 36.0 * puff * up - 3.0, StormPlace.y + cos(turn) * reach);
}

void main()
{
    int corner = gl_VertexID % 6, field = gl_VertexID / 6; // two triangles: lower left, upper left, lower right, which the second one shares but for the first
    bool isRight = corner == 2 || corner == 3 || corner == 5, isHigh = corner == 1 || corner == 4 || corner == 5;
    // The order is from far to near, because the puffs' edges are transparent: from both sides to the middle, and from above to the water.
    int column = field / Rows, row = Rows - 1 - field % Rows;
    column = column % 2 == 0 ? column / 2 : Columns - 1 - column / 2;
    // The columns keep their places when the eye moves.
    float middle = floor(atan(Eye.x - StormPlace.x, Eye.z - StormPlace.y) / Width);
    float turn = (middle + float(column + int(isRight) - Columns / 2)) * Width;
    float up = float(row + int(isHigh)) / float(Rows);
    vec3 at = Skin(turn, up);
    vec3 side = normalize(cross(Skin(turn + 0.06, up) - at, Skin(turn, up + 0.05) - at));
    float lit = smoothstep(-0.5, 1.05, dot(side, normalize(ToSun + vec3(0.0, 1.0, 0.0)))) * mix(0.3, 1.0, smoothstep(0.1, 0.75, up)); // it dies towards the foot
    vec3 haze = Haze(vec3(0.0), Eye, at), clear = Haze(vec3(1.0), Eye, at) - haze;
    shade = vec3(0.38, 0.20, 0.15) * (AmbientSky * 0.75 + SunLight * 0.06) * mix(0.5, 1.1, up) * clear + haze;
    sunny = (vec3(0.38, 0.20, 0.15) * AmbientSky * 0.6 + mix(vec3(0.7, 0.3, 0.14), vec3(0.9, 0.62, 0.36), lit) * SunLight * 0.5 * lit) * clear;
    // At its foot the dust is sand that drives over the water.
    vec3 sand = vec3(0.80, 0.50, 0.25) * (SunLight * 0.22 + AmbientSky * 0.3) * clear + haze;
    float foot = 0.5 * exp(-max(at.y, 0.0) / 30.0);
    shade = mix(shade, sand, foot);
    sunny *= 1.0 - foot;
    fire = vec3(1.0, 0.68, 0.38) * (SunLight * (0.55 + 0.6 * pow(max(dot(normalize(at - Eye), ToSun), 0.0), 3.0)) + AmbientSky * 0.3) * clear + haze;
    small = Swirl(turn, up + 0.05 * sin(turn * 3.0)) * vec2(2.0, 1.9);
    // Down to the water it hides the island; only where the eye looks past its side it is thin.
    float beside = abs(dot(normalize(at.xz - StormPlace.xy), normalize(Eye.xz - at.xz)));
    thick = mix(min(beside * 4.0, 1.4), abs(dot(side, normalize(Eye - at))) * 2.0, smoothstep(0.1, 0.4, up));
    thick = min(thick, 3.2 - 3.5 * up); // the crown is torn
    across = dot(ToSun.xz, vec2(cos(turn), -sin(turn)));
    gl_Position = ViewProjection * vec4(at, 1.0);
    gl_Position.z -= (ViewProjection * vec4(Eye, 1.0)).z * max(1.0 - gl_Position.w / Clear, 0.0); // as far as Clear at least
}

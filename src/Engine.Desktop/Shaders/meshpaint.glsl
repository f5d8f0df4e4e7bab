#include "thin.glsl"

in vec3 at;
in vec3 side;
in vec4 paint;
in vec2 grid;
in vec4 shade_;
flat in int row_;

uniform samplerBuffer Table; // see mesh.vert
uniform vec4 InSight;        // what nobody may hide, and a width; 0 hides nothing
uniform sampler2D Paint;

float Grain(vec3 p) { p = fract(p * vec3(0.1031, 0.1030, 0.0973)); p += dot(p, p.yzx + 33.33); return fract((p.x + p.y) * p.z); }

// What the table says of the whole thing. It is read here, because a processor pays more for each value that a corner hands on.
vec4 glow_;    // own light, dissolved share
vec4 mark_;    // tint of a highlight, its strength
vec4 more_;    // gloss, greyness, opacity, outline
float rim_;    // light around a hero

// Less of whoever stands before the hero, and of a whole body at once: half of one is no sight.
float ShownShare(vec3 middle, float half_, float height)
{
    vec2 way = InSight.xz - Eye.xz;
    float far = length(way);
    if (InSight.w <= 0.0 || half_ <= 0.0 || far < 0.5) return 1.0;
    way /= far;
    vec2 here = middle.xz - Eye.xz;
    float along = dot(here, way), aside = abs(here.x * way.y - here.y * way.x);
    float line = Eye.y + (InSight.y - Eye.y) * along / far;
    if (along > far - 0.6) return 1.0;
    float close = smoothstep(2.20, 2.26, length(here) - half_); // at the lens a stranger is only a dark shape without a head
    if (along < -half_ || abs(line - middle.y) > height * 0.5 + 0.5) return close;
    float room = half_ + 0.35 + 1.0 - clamp(along / far, 0.0, 1.0); // wider towards the eye, where a shoulder hides a fight
    return min(close, smoothstep(0.99, 1.01, aside / room)); // gone, but for a step: half of somebody draws more looks than the hero
}

vec4 ReadItem()
{
    vec4 body = texelFetch(Table, row_ + 7);
    glow_ = texelFetch(Table, row_ + 4);
    mark_ = texelFetch(Table, row_ + 5);
    more_ = texelFetch(Table, row_ + 6);
    rim_ = body.y;
    vec3 middle = vec3(texelFetch(Table, row_).w, texelFetch(Table, row_ + 1).w, texelFetch(Table, row_ + 2).w);
    Keep(rim_ > 0.5 ? 1.0 : ShownShare(middle, body.z, body.w));
    return texelFetch(Table, row_ + 3);
}

// Colour with opacity; own light beside it. Dissolved places are left out, their rim glows.
vec4 Painted(out vec3 glow)
{
    KeepLensFree();
    vec4 tint = ReadItem();
    vec4 texel = texture(Paint, grid);
    vec4 color = paint * tint * vec4(texel.rgb, 1.0);
#ifdef FIGURE
    float own = texel.a; // figures shine by themselves where their texture says so
#else
    color.a *= texel.a;
    float own = 0.0;
#endif
    float grey = dot(color.rgb, vec3(0.3, 0.6, 0.1));
    color.rgb = mix(mix(color.rgb, vec3(grey), more_.y), mark_.rgb, mark_.a);
    color.a *= more_.z;
    if (glow_.a > 0.0)
    {
        float grain = Grain(floor(at * 24.0)) * 0.6 + 0.4 * Grain(floor(at * 7.0));
        if (grain < glow_.a) discard;
        own = max(own, 1.0 - smoothstep(0.0, 0.08, grain - glow_.a));
    }
    glow = glow_.rgb + color.rgb * color.rgb * own * 1.6;
    return color;
}

vec3 Normal()
{
    vec3 face = cross(dFdx(at), dFdy(at));
    vec3 n = normalize(side);
    return shade_.a > 0.5 ? normalize(dot(face, n) < 0.0 ? -face : face) : n;
}

// Include this file before all other textures. A table has no filter setting of its own: Mesa uses that of the texture that had its slot
// before, and compiles the shader again for each. The first slot always has the same setting.
uniform samplerBuffer Table; // see mesh.vert

#include "thin.glsl"

in vec3 at;
in vec3 side;
in vec4 paint;
in vec2 grid;
in vec4 shade_;
flat in int row_;
uniform sampler2D Paint;

// Random patches, 0 to 1: as large as a hand, and much larger from 20 m on, because fine ones would look like a dotted ghost.
float Patches(vec3 p)
{
    p /= exp2(floor(1.5 * log2(max(0.08 / gl_FragCoord.w, 1.0))));
    return dot(abs(fract(p * 2.3 + abs(fract(p.yzx * 1.7) - 0.5)) - 0.5), vec3(0.66));
}

// The table's values for the whole thing. They are read here, because on a processor each value that is passed on from the corners costs
// more.
vec4 glow_;    // own light, dissolved share
vec4 mark_;    // tint of a highlight, its strength
vec4 more_;    // gloss, greyness, opacity, outline
float rim_;    // light around a hero
float edge_;   // how quickly own light fades from the edges inwards; 0: it doesn't
float thin_;   // share that is left of what the player needs and what would hide the hero; 0 leaves all

vec4 ReadItem()
{
    glow_ = texelFetch(Table, row_ + 4);
    mark_ = texelFetch(Table, row_ + 5);
    more_ = texelFetch(Table, row_ + 6);
    vec4 rest = texelFetch(Table, row_ + 7);
    rim_ = rest.y;
    thin_ = rest.z;
    edge_ = rest.w;
    return texelFetch(Table, row_ + 3);
}

// The colour with opacity, and the own light. Dissolved places are discarded, and their edge glows.
vec4 Painted(vec3 eye, out vec3 glow)
{
    vec4 texel = texture(Paint, grid); // before anything is discarded: the card chooses the texture's size by the neighbouring pixels
    KeepLensFree();
    vec4 tint = ReadItem();
    if (thin_ > 0.0)
    {
#ifdef OUTLINE
        discard;
#endif
        Keep(thin_);
    }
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
#ifdef OUTLINE
        discard; // through the holes it would be a black lining
#endif
        float left = Patches(at) - glow_.a, ember = step(left, 0.07);
        if (left < 0.0) discard;
        color.rgb = mix(color.rgb, vec3(1.0, 0.84, 0.55), ember);
        own = max(own, ember);
    }
#ifdef FIGURE
    float aside = 1.0 - abs(dot(normalize(side), normalize(eye - at)));
    glow_.rgb *= pow(max(aside, 0.001), edge_);
#endif
    glow = glow_.rgb + color.rgb * color.rgb * own * 1.6;
    return color;
}

vec3 Normal()
{
    vec3 face = cross(dFdx(at), dFdy(at));
    vec3 n = normalize(side);
    return shade_.a > 0.5 ? normalize(dot(face, n) < 0.0 ? -face : face) : n;
}

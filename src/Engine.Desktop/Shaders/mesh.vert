// Things and bodies. The values that differ between them are in a table.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 uv;
layout(location = 4) in vec4 shade;  // openness, gloss, outline, facets
#ifdef SKIN
layout(location = 5) in vec4 bones;
layout(location = 6) in vec4 shares;
#endif
layout(location = 7) in float item;

uniform samplerBuffer Table;         // eight rows an item, three rows a bone
uniform mat4 ViewProjection;
uniform vec3 Eye;
#ifdef OUTLINE
uniform vec2 PixelSize;              // of the picture, in shares
uniform float OutlinePixels;
#endif

#ifdef SWELL
uniform float Swell;                 // metres
#endif

invariant gl_Position; // a shield lies on the very surface that it covers
out vec3 at;
out vec3 side;
out vec4 paint;
out vec2 grid;
out vec4 shade_;
flat out int row_;

void main()
{
    int row = int(item + 0.5) * 8;
    row_ = row;
#ifdef SKIN
    int first = int(texelFetch(Table, row + 7).x + 0.5);
    vec4 x = vec4(0.0), y = vec4(0.0), z = vec4(0.0);
    vec4 parts = shares / dot(shares, vec4(1.0)); // bones stand in the world: a share lost in rounding would be metres
    for (int i = 0; i < 4; i++)
    {
        int bone = first + int(bones[i] + 0.5) * 3;
        x += texelFetch(Table, bone) * parts[i];
        y += texelFetch(Table, bone + 1) * parts[i];
        z += texelFetch(Table, bone + 2) * parts[i];
    }
#else
    vec4 x = texelFetch(Table, row), y = texelFetch(Table, row + 1), z = texelFetch(Table, row + 2);
#endif
    vec4 p = vec4(position, 1.0);
    at = vec3(dot(x, p), dot(y, p), dot(z, p));
    side = vec3(dot(x.xyz, normal.xyz), dot(y.xyz, normal.xyz), dot(z.xyz, normal.xyz));
    paint = color;
    grid = uv;
    shade_ = shade;
#ifdef SWELL
    at += normalize(side) * Swell;
#endif
    gl_Position = ViewProjection * vec4(at, 1.0);
#ifdef WALLS
    // Only things clearly in front of the body hide it, not its own arms.
    vec4 nearer = ViewProjection * vec4(at + normalize(Eye - at) * 1.6, 1.0);
    gl_Position.z = nearer.z / nearer.w * gl_Position.w;
#endif
#ifdef OUTLINE
    // The back faces are slightly enlarged, and so form an outline around every shape. Far away the line gets thinner with the body.
    vec2 aside = (ViewProjection * vec4(side, 0.0)).xy / PixelSize;
    float wide = OutlinePixels * texelFetch(Table, row + 6).w * shade.b * 2.0 * clamp(14.0 / distance(at, Eye), 0.25, 1.0);
    gl_Position.xy += normalize(aside + vec2(1e-6)) * PixelSize * 2.0 * wide * gl_Position.w;
    gl_Position.z += 0.0004 * gl_Position.w;
#endif
}

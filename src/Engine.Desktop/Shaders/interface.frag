// The kinds of UiKind:
//           place                    form                              more
// letter    texel.xy                 0, nib size, texels per unit      softness
// shape     from centre, half size   1, radius, outline, slant         sweep from, sweep to, softness
// dots      from centre, half size   2, radius, dot distance, slant    direction, first size, last size
// stripes   from centre, half size   3, radius, stripe distance, slant
// picture   from centre, half size   4, radius, hidden turn, slant     part of the texture
// polygon   cover
// line      across, half width
// mesh      place in the texture, cover       7, greyness

in vec2 atCanvas;
in vec4 atPlace;
in vec4 atFill;
in vec4 atLine;
flat in vec4 atForm;
flat in vec4 atMore;

uniform sampler2D field;
uniform sampler2D picture;

// The mask: from the canvas into the mask's space, half its size, radius and slant. There is no mask when the size is 0.
uniform vec4 maskTurn;
uniform vec4 maskPlace; // shift, half size
uniform vec2 maskForm;

out vec4 colour;

vec4 premultiplied(vec4 ink) { return vec4(ink.rgb * ink.a, ink.a); }

float box(vec2 at, vec2 size, float radius)
{
    vec2 corner = abs(at) - size + radius;
    return length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - radius;
}

float masked()
{
    if (maskPlace.z <= 0.0)
        return 1.0;
    vec2 at = vec2(dot(atCanvas, maskTurn.xz), dot(atCanvas, maskTurn.yw)) + maskPlace.xy;
    float density = 1.0 / max(length(dFdx(at)), 1e-6);
    at.x -= at.y * maskForm.y;
    return clamp(0.5 - box(at, maskPlace.zw, maskForm.x) * density, 0.0, 1.0);
}

// A sector like that of a clock hand, from the top, clockwise; a full turn is 1.
float swept(vec2 at, float from, float to, float density)
{
    float turn = fract(atan(at.x, at.y) / 6.2831853 + 1.0);
    float edge = 6.2831853 * max(length(at), 1.0) * density;
    return clamp((turn - from) * edge + 0.5, 0.0, 1.0) * clamp((to - turn) * edge + 0.5, 0.0, 1.0);
}

vec4 ink()
{
#ifdef LETTER
    const int kind = 0;
#elif defined(SHAPE)
    const int kind = 1; // a whole one
#else
    int kind = int(atForm.x + 0.5);
#endif

    if (kind == 0)
    {
        float distance = texture(field, atPlace.xy / textureSize(field, 0)).r;
        // Pixels per unit of the letter's grid.
        float sharp = atForm.z / max(length(dFdx(atPlace.xy)), 1e-6) / max(atMore.x, 1.0);
        return premultiplied(atFill) * clamp((atForm.y - distance) * sharp + 0.5, 0.0, 1.0);
    }

    if (kind == 5)
        return premultiplied(atFill) * clamp(atPlace.x, 0.0, 1.0);

    if (kind == 7)
        {
        vec4 texel = texture(picture, atPlace.xy);
        texel.rgb = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.3, 0.6, 0.1))), atForm.y);
        return vec4(texel.rgb * texel.a * atFill.rgb, texel.a) * atFill.a * atPlace.z;
    }

    if (kind == 6)
    {
        float density = 1.0 / max(length(vec2(dFdx(atPlace.x), dFdy(atPlace.x))), 1e-6);
        float edge = clamp(0.5 - (abs(atPlace.x) - atPlace.y) * density, 0.0, 1.0);
        return premultiplied(atFill) * edge * min(atPlace.y * 2.0 * density, 1.0);
    }

    float density = 1.0 / max(length(dFdx(atPlace.xy)), 1e-6);
    vec2 at = vec2(atPlace.x - atPlace.y * atForm.w, atPlace.y);
    float distance = box(at, atPlace.zw, min(atForm.y, min(atPlace.z, atPlace.w)));
    float inside = clamp(0.5 - distance * density, 0.0, 1.0);

    if (kind == 1)
    {
        float soft = atMore.z;
        if (soft > 0.0)
            inside = 1.0 - smoothstep(-soft, soft, distance);

        float body = atForm.z > 0.0 ? clamp(0.5 - (distance + atForm.z) * density, 0.0, 1.0) : 1.0;
        vec4 result = mix(premultiplied(atLine), premultiplied(atFill), body);
#ifndef SHAPE
        if (atMore.y < 1.0 || atMore.x > 0.0)
            inside *= swept(at, atMore.x, atMore.y, density);
#endif
        return result * inside;
    }

    if (kind == 2)
    {
        float raster = atForm.z;
        vec2 turned = mat2(0.70711, -0.70711, 0.70711, 0.70711) * atPlace.xy / raster;
        vec2 centre = (floor(turned) + 0.5) * raster;
        centre = mat2(0.70711, 0.70711, -0.70711, 0.70711) * centre;
        float part = clamp(dot(centre / atPlace.zw, atMore.xy) * 0.5 + 0.5, 0.0, 1.0);
        float size = mix(atMore.z, atMore.w, part) * raster;
        float dot = clamp(0.5 - (length(atPlace.xy - centre) - size) * density, 0.0, 1.0);
        return premultiplied(atFill) * inside * dot * clamp(size, 0.0, 1.0);
    }

    if (kind == 3)
    {
        float band = atForm.z;
        float across = abs(fract((at.x + at.y * 0.6) / band) - 0.5) * band;
        return premultiplied(atFill) * inside * clamp(0.5 - (across - band * 0.25) * 0.86 * density, 0.0, 1.0);
    }

    if (atForm.z > 0.0)
        inside *= swept(at, 0.0, 1.0 - atForm.z, density);
    vec2 part = atPlace.xy / atPlace.zw * 0.5 + 0.5;
    vec4 texel = texture(picture, mix(atMore.xy, atMore.zw, part));
    return vec4(texel.rgb * texel.a * atFill.rgb, texel.a) * atFill.a * inside;
}

void main()
{
#if defined(LETTER) || defined(SHAPE)
    colour = ink();
#else
    colour = ink() * masked();
#endif
}

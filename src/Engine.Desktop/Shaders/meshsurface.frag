// For the light pass of the rich look.
uniform vec3 Eye;

#include "meshpaint.glsl"

layout(location = 0) out vec4 outColor; // square root of the colour, share of the sun
layout(location = 1) out vec4 outSide;  // normal, mirror; below zero a figure with its gloss, 2 less for the hero, 4 less for foes
layout(location = 2) out vec4 outGlow;  // own light, softness

// 1 for the leading figure, 2 for those who fight the hero, 0 for others.
float Leader(float rim) { return rim > 0.5 ? 1.0 : rim > 0.1 ? 2.0 : 0.0; }

void main()
{
    vec3 glow;
    vec4 color = Painted(Eye, glow);
    if (color.a < 0.5) discard;
#ifdef OUTLINE
    outColor = vec4(color.rgb * 0.30 + vec3(0.035, 0.03, 0.07), 0.0);
    outSide = vec4(normalize(side), -0.001);
    outGlow = vec4(glow * 0.4, 0.0);
#else
    outColor = vec4(color.rgb, 1.0);
#ifdef FIGURE
    outColor.a = shade_.r;
    outSide = vec4(Normal(), -0.001 - max(shade_.g, more_.x) - 2.0 * Leader(rim_));
#else
    outSide = vec4(Normal(), more_.x);
#endif
    outGlow = vec4(glow, 0.01); // it shades itself, see NearShade
#endif
}

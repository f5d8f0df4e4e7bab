// A wave that runs outwards from a place and leaves a thin net of light behind it.
#include "screenpass.glsl"

uniform vec4 _OverlayColor;
uniform float _OverlayEmission;
uniform vec3 _RevealOrigin;
uniform float _Radius;     // metres
uniform float _LineWidth;  // metres

void main()
{
    bool isSky;
    vec3 at = Place(isSky);
    float far = distance(at, _RevealOrigin);
    float wide = max(_LineWidth, 0.05);
    float front = 1.0 - smoothstep(0.0, wide, abs(far - _Radius));
    float behind = (1.0 - smoothstep(_Radius * 0.4, _Radius, far)) * step(far, _Radius);
    vec3 cell = abs(fract(at * 0.5) - 0.5);
    float net = smoothstep(0.46, 0.5, max(cell.x, max(cell.y, cell.z))) * behind * 0.35;
    float share = isSky ? 0.0 : max(front, net + 0.18 * behind);
    result = vec4(_OverlayColor.rgb * max(_OverlayEmission, 1.0), clamp(share * _OverlayColor.a, 0.0, 1.0));
}

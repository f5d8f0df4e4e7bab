// Sparks, bands and signs: each corner goes aside as the eye sees it.
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 along;
layout(location = 2) in vec2 aside;
layout(location = 3) in vec2 uv;
layout(location = 4) in vec4 color;

uniform mat4 ViewProjection;
uniform vec3 Eye;
uniform vec3 Right;
uniform vec3 Up;
uniform float PixelReach; // half a pixel, a metre before the eye

out vec3 at;
out vec2 grid;
out vec4 paint;

void main()
{
    at = position;
    paint = color;
    float half_ = length(aside);
    if (dot(along, along) > 0.0)
    {
        vec3 toEye = Eye - position;
        vec3 side = cross(normalize(along), normalize(toEye));
        // Never thinner than a pixel: it gets paler in its stead.
        float wide = abs(aside.x), least = PixelReach * length(toEye) * step(0.0001, wide);
        at += normalize(side + vec3(0.0, 1e-6, 0.0)) * sign(aside.x) * max(wide, least);
        paint.a *= wide > 0.0 ? min(wide / max(least, 1e-6), 1.0) : 1.0;
    }
    else
    {
        at += Right * aside.x + Up * aside.y;
        // A puff at the lens is no sight: it thins out as a whole before it covers the picture.
        float near = distance(position, Eye);
        paint.a *= max(smoothstep(0.8, 2.2, near / max(half_, 0.001)), smoothstep(1.5, 2.5, near));
    }
    grid = uv;
    gl_Position = ViewProjection * vec4(at, 1.0);
}

// Sparks, bands and signs: each corner is shifted sideways in the eye's view.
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
uniform vec4 Style;       // see flat.frag

const int Star = 3, Page = 7;

out vec3 at;
out vec2 grid;
out vec4 paint;
flat out vec2 lens; // metres before the eye at which it is gone and at which it is whole

void main()
{
    at = position;
    paint = color;
    lens = vec2(0.3, 1.2);
    if (dot(along, along) > 0.0)
    {
        lens = vec2(0.9, 3.0); // a ray that passes the eye would be a bar across the picture
        vec3 toEye = Eye - position;
        vec3 side = cross(normalize(along), normalize(toEye));
        // A band is never thinner than a pixel. It becomes paler instead.
        float wide = abs(aside.x), least = PixelReach * length(toEye) * step(0.0001, wide);
        at += normalize(side + vec3(0.0, 1e-6, 0.0)) * sign(aside.x) * max(wide, least);
        paint.a *= wide > 0.0 ? min(wide / max(least, 1e-6), 1.0) : 1.0;
    }
    else
    {
        // Paper that flies towards the camera does not get larger in the picture, and has vanished before it arrives.
        float kept = int(Style.x + 0.5) == Page ? smoothstep(1.0, 5.5, distance(position, Eye)) : 1.0;
        // The star of a hit in front of the hero is no larger in the picture than one behind him.
        if (int(Style.x + 0.5) == Star) kept = min(1.0, distance(position, Eye) / 5.5);
        at += (Right * aside.x + Up * aside.y) * kept;
        // Shapes as large as a head become transparent as a whole before they cover the picture, because the hero is farther away.
        paint.a *= mix(1.0, smoothstep(1.2, 3.5, distance(position, Eye)), smoothstep(0.15, 0.5, length(aside)));
    }
    grid = uv;
    gl_Position = ViewProjection * vec4(at, 1.0);
}

// The values that every screen pass may use. Names that begin with an underscore are the material's.
in vec2 screen;
out vec4 result;

uniform sampler2D Depth;
uniform mat4 ToWorld;
uniform vec3 Eye;
uniform float Time;
uniform float Aspect;

vec3 Place(out bool isSky)
{
    float depth = texture(Depth, screen).r;
    isSky = depth >= 1.0;
    vec4 p = ToWorld * vec4(vec3(screen, depth) * 2.0 - 1.0, 1.0);
    return p.xyz / p.w;
}

float Luck(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }

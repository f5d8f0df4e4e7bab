uniform sampler2D Feet; // see feet.frag
uniform mat4 ToFeet;

// The darkness around things that touch this floor. It vanishes when a foot is lifted.
float Footing(vec3 at, vec3 normal)
{
    vec3 p = (ToFeet * vec4(at, 1.0)).xyz * 0.5 + 0.5;
    vec2 foot = texture(Feet, p.xy).rg;
    float gap = foot.r - p.z * 16.0;
    vec2 edge = abs(p.xy - 0.5);
    return foot.g * clamp(1.0 - gap / 0.45, 0.0, 1.0) * step(-0.25, gap) * step(0.7, normal.y) * step(max(edge.x, edge.y), 0.48);
}

// 1 at the soles of things on the floor, 0 from the ankles up, and beyond the map of feet.
float Soles(vec3 at)
{
    vec3 p = (ToFeet * vec4(at, 1.0)).xyz * 0.5 + 0.5;
    vec2 edge = abs(p.xy - 0.5);
    return (1.0 - smoothstep(0.1, 0.35, p.z * 16.0 - texture(Feet, p.xy).r)) * step(max(edge.x, edge.y), 0.48) * step(0.0, p.z);
}

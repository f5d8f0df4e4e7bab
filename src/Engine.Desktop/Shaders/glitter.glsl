// Reflections on waves: the path of light towards the sun or the moon, and at night the lamps of the shore.
vec3 Glitter(vec2 p, vec3 way, float shore)
{
    float fine = length(fwidth(p));
    // Crests are long in one direction, and each one shines at its own time.
    vec2 bent = vec2(dot(p, vec2(0.94, -0.34)) * 0.24, dot(p, vec2(0.34, 0.94)) * 0.62 + Time * 0.25);
    bent.x += 0.5 * floor(bent.y) + 0.35 * sin(bent.y * 0.9);
    vec2 off = (fract(bent) - 0.5) * 2.0;
    off.y = (off.y + 0.6 * off.x * off.x - 0.2) * 2.0; // slim, and bent like a crest
    float luck = Hash(floor(bent)), shines = luck * (0.6 + 0.4 * sin(Time * (1.0 + luck) + luck * 50.0));
    float glint = mix(1.0 - smoothstep(0.0, min(0.03 + fine, 0.3), off.x * off.x * 0.5 + off.y * off.y - shines * 0.7 + 0.18), 0.13, smoothstep(0.7, 2.6, fine)); // far away they run together
    float towards = max(dot(normalize(way.xz + 1e-4), normalize(ToSun.xz + 1e-4)), 0.0), road = towards * towards * towards;
    road *= road * road;
    vec3 light = mix(SunLight * 0.35, vec3(0.62, 0.78, 1.0), Night);
    vec3 lamps = vec3(1.0, 0.52, 0.18) * Night * smoothstep(0.02, 0.4, shore) * (0.05 + 0.5 * glint);
    return light * glint * mix(0.05, 1.0, road) + lamps;
}

// Bodies take light in two tones with a soft step between, and a rim from behind.
vec3 FigureLight(vec3 albedo, vec3 normal, vec3 way, float open, float gloss, float lead, float edged, float sunShare, vec3 sky, vec3 lamps)
{
    // In a sandstorm everything is ochre. Figures keep more of their own colours than the ground.
    vec3 clear = mix(vec3(1.0), vec3(0.84, 1.22, 1.75), Dust);
    albedo = pow(albedo, vec3(1.0 + Dust * 0.22)); // and deeper ones: a bronze coat is no wall of clay
    sky *= clear;
    vec3 sun = SunLight * clear;
    float square = dot(normal, ToSun);
    float lit = smoothstep(0.02, 0.20, square) * sunShare;
    float third = smoothstep(0.55, 0.85, square) * lit;
    vec3 shade = (sky * 1.24 + lamps) * mix(0.55, 1.0, open);
    shade += vec3(0.42, 0.42, 0.46) * Night * (1.0 - Dust) * lead; // enough of its own colours to be found in a crowd after sunset
    shade += (sky * 0.30 + SunLight * 0.05) * lead * (1.0 - max(Night, Dust)); // brighter than any lawn, also in the shade
    float dim = dot(shade, vec3(0.3, 0.5, 0.2)) + 0.3 * lit * dot(SunLight, vec3(0.3, 0.5, 0.2));
    shade += vec3(0.92, 1.0, 1.12) * max(0.0, 0.42 - dim) * lead; // no dusk and no storm swallows them
    // What the sun does not reach has two tones as well: the side away from it, and what looks down, is deeper and violet.
    vec3 aside = normalize(cross(way, vec3(0.0, 1.0, 0.0)));
    float sunwards = dot(ToSun, aside) < 0.0 ? -1.0 : 1.0;
    float turned = dot(normal, normalize(aside * sunwards * 0.9 + vec3(0.0, 0.55, 0.0) - way * 0.25));
    shade *= mix(vec3(0.50, 0.48, 0.62), vec3(1.0), smoothstep(-0.10, 0.10, turned));
    vec3 result = albedo * (shade + sun * 0.42 * lit * (0.94 + 0.10 * third) * mix(0.82, 1.0, open));

    float edge = 4.0 * lit * (1.0 - lit); // the edge of the light glows a little, as on skin and thick cloth
    result += albedo * albedo * SunLight * vec3(0.12, 0.04, 0.03) * edge;
    float spark = max(0.0, dot(reflect(way, normal), ToSun));
    result += SunLight * gloss * lit * (smoothstep(0.93, 0.965, spark) * 0.45 + smoothstep(0.4, 1.0, spark) * 0.08);
    float away = 1.0 - max(0.0, -dot(normal, way));
    vec3 behind = normalize(vec3(-ToSun.x, 0.5, -ToSun.z));
    float rim = smoothstep(0.58, 0.74, away) * smoothstep(0.05, 0.45, dot(normal, behind));
    result += (sky + lamps * 0.5) * (0.25 + 0.75 * albedo) * rim * open * (0.9 + 0.9 * Dust);

    // The leading figure has a light line inside its dark outline, mostly on head and shoulders. No wall has both.
    float line = smoothstep(0.60, 0.74, away) * (0.5 + 0.5 * smoothstep(-0.5, 0.4, normal.y)) * (1.0 - smoothstep(0.75, 0.95, normal.y)) * lead * edged;
    // Figures are warm on the side towards the sun and cool on the other, wherever the sun is.
    float sunny = smoothstep(-0.35, 0.35, dot(normal, aside) * sunwards);
    vec3 warm = SunLight * vec3(0.95, 0.76, 0.49) + AmbientSky * 0.25;
    vec3 cool = AmbientSky * vec3(0.64, 0.85, 1.02) + SunLight * 0.12;
    vec3 edging = mix(cool, warm, sunny) + lamps * 0.4 + vec3(0.30, 0.36, 0.50) * Night + vec3(0.55, 0.42, 0.24) * Dust;
    return mix(result, edging * (0.7 + 0.3 * albedo), line * mix(0.8, 1.0, sunny));
}

// A storm around a place, seen from outside: heaps of dust that rotate and rise.
uniform vec4 StormPlace; // middle, radius, height (m); without a radius there is none
uniform float StormStrength; // 1, and falls to 0 as it ends

const vec3 StormSand = vec3(0.80, 0.50, 0.25);

// Round lumps with sharp valleys. Horizontally they repeat after `round_` lumps.
float Heap(vec3 p, float round_)
{
    vec3 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    vec2 a = vec2(mod(i.x, round_), i.z) + i.y * vec2(37.0, 17.0), b = vec2(mod(i.x + 1.0, round_), i.z) + i.y * vec2(37.0, 17.0), up = vec2(37.0, 17.0);
    float low = mix(mix(Hash(a), Hash(b), f.x), mix(Hash(a + vec2(0, 1)), Hash(b + vec2(0, 1)), f.x), f.z);
    float high = mix(mix(Hash(a + up), Hash(b + up), f.x), mix(Hash(a + up + vec2(0, 1)), Hash(b + up + vec2(0, 1)), f.x), f.z);
    return abs(mix(low, high, f.y) * 2.0 - 1.0);
}

// Balls of many sizes, one at each corner of a lattice: 0 between them, up to 1 in the middle of the largest.
float Billow(vec3 p)
{
    vec3 i = floor(p), f = p - i;
    vec2 at = i.xz + i.y * vec2(37.0, 17.0);
    float most = 0.0;
    for (int corner = 0; corner < 8; corner++)
    {
        vec3 c = vec3(corner & 1, corner >> 1 & 1, corner >> 2), off = f - c;
        most = max(most, 0.3 + 0.7 * Hash(at + c.xz + c.y * vec2(37.0, 17.0)) - dot(off, off));
    }
    return most;
}

// Small billows on large ones. They rotate with the storm and rise.
float StormHeaps(vec3 p, int fine)
{
    const mat3 askew = mat3(0.0, 0.8, 0.6, -0.8, 0.36, -0.48, -0.6, -0.48, 0.64);
    float s = sin(Time * 0.07), c = cos(Time * 0.07), size = 1.0, sum = 0.0;
    vec3 q = vec3(mat2(c, s, -s, c) * (p.xz - StormPlace.xy), (p.y - Time * 2.0) * 1.1).xzy / 92.0;
    for (int i = 0; i < fine; i++)
    {
        q = askew * q;
        sum += Billow(q) * size;
        q *= 2.5;
        size *= i == 0 ? 0.42 : 0.24;
    }
    return sum;
}

// The distance that the view of a mirror, whose eye is below the sea, runs through water. There is no storm there.
float Underwater(vec3 way) { return way.y > 0.0 ? max(-2.2 - Eye.y, 0.0) / way.y : 0.0; }

// The wall has a skirt of spray and a waist, and leans outwards towards its top.
float StormReach(float height) { return StormPlace.z * (0.80 + 0.32 * smoothstep(0.2, 0.95, height) + 0.2 * exp(-height * 7.0)); }

// Metres below the surface of the dust; negative outside, and in the eye of the storm.
float StormDepth(vec3 p, int fine)
{
    float height = max(p.y, 0.0) / StormPlace.w, far = distance(p.xz, StormPlace.xy);
    float side = StormReach(height) - 14.0 - far;
    // Slow, wide waves divide the top into towers and gaps, so that it is not flat.
    float turn = atan(p.x - StormPlace.x, p.z - StormPlace.y) + Time * 0.07;
    float tower = 0.5 + 0.3 * sin(turn * 4.0 + 1.3) + 0.14 * sin(turn * 9.0 - Time * 0.03);
    float top = StormPlace.w * (0.68 + 0.28 * tower) - 14.0 - p.y;
    float eye = Eye.y < StormPlace.w ? 1e4 : far - StormPlace.z * (0.68 + 0.12 * height);
    float depth = min(min(side, top * 0.8), eye);
    return depth < -120.0 ? depth + 70.0 : depth + mix(38.0, 52.0, min(height, 1.0)) * StormHeaps(p, fine);
}

// Scraps of sand that fly around the storm, outside of its billows. `near` selects the side.
vec4 StormRags(vec3 way, float far, float near)
{
    float reach = StormPlace.z * 1.36;
    vec2 from = Eye.xz - StormPlace.xy;
    float a = dot(way.xz, way.xz), b = dot(from, way.xz), root = b * b - a * (dot(from, from) - reach * reach);
    float t = (-b - near * sqrt(max(root, 0.0))) / a;
    vec3 at = Eye + way * t;
    float height = at.y / StormPlace.w;
    if (root < 0.0 || t < Underwater(way) || t > far || height > 1.4) return vec4(0.0);
    vec2 out_ = (at.xz - StormPlace.xy) / reach;
    float turn = atan(out_.x, out_.y) + Time * 0.16, up = at.y + 26.0 * sin(turn + 1.0) + 7.0 * sin(turn * 3.0);
    float band = Heap(vec3(turn * 1.1141, up / 21.0, 0.5), 7.0), tatters = Heap(vec3(turn * 5.093, up / 3.5, 2.5), 32.0);
    float much = smoothstep(0.4, 1.0, band * (0.7 + 0.7 * tatters));
    much *= (1.0 - smoothstep(1.0, 1.4, height)) * smoothstep(0.0, 45.0, sqrt(root)) * smoothstep(20.0, 120.0, t);
    return vec4(Haze(vec3(1.0, 0.68, 0.36) * (SunLight * 0.5 + AmbientSky * 0.4), Eye, at), 0.55 * much);
}

// Draws the billows in front of the picture.
vec3 StormWall(vec3 seen, vec3 way, float far, vec3 sand)
{
    float wide = StormPlace.z * 1.75, top = StormPlace.w * 1.5;
    vec2 from = Eye.xz - StormPlace.xy, flat_ = way.xz;
    float a = dot(flat_, flat_), b = dot(from, flat_), c = dot(from, from) - wide * wide, root = b * b - a * c;
    if (root < 0.0) return seen;
    float near = max((-b - sqrt(root)) / a, Underwater(way)), last = min((-b + sqrt(root)) / a, far);
    if (way.y > 0.0) last = min(last, (top - Eye.y) / way.y);
    if (near == 0.0 && StormDepth(Eye, 2) > 0.0) return mix(seen, sand, 1.0 - exp(-far / 45.0)); // in the thick of it
    float t = near, before = near, depth = 0.0, nearest = 1e4, closest = near;
    for (int i = 0; i < 80 && t < last; i++)
    {
        depth = StormDepth(Eye + way * t, 2);
        if (depth > 0.0) break;
        if (-depth < nearest) { nearest = -depth; closest = t; }
        before = t;
        t += max(-depth * 0.6, 2.0);
    }
    vec3 fire = vec3(1.0, 0.68, 0.38) * (SunLight * (0.55 + 0.6 * pow(max(dot(way, ToSun), 0.0), 3.0)) + AmbientSky * 0.3);
    if (nearest > 40.0 && depth <= 0.0) return seen;
    // Dust that the wind tears off the billows glows in the light, most of all at the top.
    vec3 past = Eye + way * closest;
    float torn = Heap(vec3(atan(past.x - StormPlace.x, past.z - StormPlace.y) * 6.366 + Time * 0.9, past.y / 7.0, 0.5), 40.0);
    vec3 fringe = mix(seen, Haze(fire, Eye, past), 0.85 * smoothstep(0.0, 90.0, far - closest) * pow(max(1.0 - nearest / (7.0 + 33.0 * torn * smoothstep(-0.3, 0.9, past.y / StormPlace.w)), 0.0), 2.0));
    if (depth <= 0.0 || t >= last) return fringe;
    for (int i = 0; i < 4; i++)
    {
        float middle = (before + t) * 0.5;
        if (StormDepth(Eye + way * middle, 2) > 0.0) t = middle; else before = middle;
    }
    vec3 at = Eye + way * t;
    const float e = 6.0; // so wide that the small billows stay soft
    vec3 side = -normalize(vec3(StormDepth(at + vec3(e, 0, 0), 3), StormDepth(at + vec3(0, e, 0), 3), StormDepth(at + vec3(0, 0, e), 3)) - StormDepth(at, 3) + 1e-4);
    float height = at.y / StormPlace.w, open = smoothstep(0.2, 1.1, StormHeaps(at, 3));
    // Dust is lit from above as much as from the sun. It is darker in the valleys and towards the foot.
    float lit = smoothstep(-0.5, 1.05, dot(side, normalize(ToSun + vec3(0.0, 1.0, 0.0)))) * mix(0.35, 1.0, open) * mix(0.3, 1.0, smoothstep(0.1, 0.75, height));
    vec3 shade = vec3(0.38, 0.20, 0.15) * (AmbientSky * 0.75 + SunLight * 0.06) * mix(0.6, 1.25, open) * mix(0.7, 1.3, height);
    vec3 color = shade + mix(vec3(0.7, 0.3, 0.14), vec3(0.9, 0.62, 0.36), lit) * SunLight * 0.44 * lit;
    // Thin dust glows at its edges.
    float thin = 1.0 - smoothstep(0.0, 15.0, max(StormDepth(at + way * 14.0, 2), StormDepth(at + way * 36.0, 2)));
    color = mix(color, fire, thin * thin * mix(0.3, 0.95, smoothstep(0.1, 0.8, height)));
    vec3 wall = Haze(mix(color, sand * 0.6, 0.75 * exp(-at.y / 14.0)), Eye, at);
    return mix(seen, wall, smoothstep(0.0, 5.0, last - t));
}

// The picture with the storm in front of it. `far` is the distance to the things behind.
vec3 BehindStorm(vec3 seen, vec3 way, float far)
{
    if (StormPlace.z == 0.0 || distance(Eye.xz, StormPlace.xy) < StormPlace.z && Eye.y < StormPlace.w) return seen;
    // Spray and dust on the ground in front of the wall.
    vec3 end = Eye + way * far;
    vec3 sand = StormSand * (SunLight * 0.36 + AmbientSky * 0.5);
    if (far < 9000.0)
    {
        // The storm's shadow: the streets in front of it are in a brown dusk, and their far ends are invisible.
        float ahead = distance(end.xz, StormPlace.xy) - StormPlace.z;
        float veiled = 1.0 - exp(-far / 25.0); // what is near keeps its colours
        seen *= mix(vec3(1.0), vec3(0.34, 0.25, 0.22), mix(0.55, 1.0, veiled) * (1.0 - smoothstep(60.0, 340.0, ahead)) * (1.0 - smoothstep(60.0, 160.0, end.y)) * StormStrength);
        seen = mix(seen, Haze(sand * 0.8, Eye, end), 0.9 * StormStrength * veiled * (1.0 - smoothstep(-20.0, 90.0, ahead)) * exp(-max(end.y, 0.0) / 55.0));
    }
    if (far < 9000.0) seen = mix(seen, Haze(sand, Eye, end), 0.85 * StormStrength * (1.0 - exp(-far / 25.0)) * exp(-max(abs(distance(end.xz, StormPlace.xy) - StormPlace.z * 0.9) - StormPlace.z * 0.12, 0.0) / 16.0 - max(end.y, 0.0) / 30.0));

    vec4 behind = StormRags(way, far, -1.0), before = StormRags(way, far, 1.0);
    return mix(StormWall(mix(seen, behind.rgb, behind.a), way, far, sand), before.rgb, before.a);
}

// Inside the wall: veils of sand that drive past, the nearest last.
vec3 Veils(vec3 seen, vec3 way, float far, vec2 wind)
{
    for (int i = 3; i >= 0; i--)
    {
        float t = 4.0 * exp2(float(i) * 1.35);
        if (t > far) continue;
        vec3 p = Eye + way * t;
        vec2 along = vec2(dot(p.xz, wind), dot(p.xz, vec2(-wind.y, wind.x)) + p.y * 2.2) - vec2(Time * 16.0, 0.0);
        float veil = Heap(vec3(along.x * 0.045, float(i) * 3.7, along.y * 0.16), 4096.0) * 0.65 + Heap(vec3(along.x * 0.13, float(i) * 9.1, along.y * 0.5), 4096.0) * 0.35;
        vec3 sand = HorizonColor(way.xz) * 0.95;
        seen = mix(seen, sand, 0.17 * Dust * smoothstep(0.35, 0.9, veil) * exp(-max(p.y - Eye.y, 0.0) / 14.0));
    }
    return seen;
}

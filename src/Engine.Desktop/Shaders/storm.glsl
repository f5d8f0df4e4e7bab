// A storm that stands round a place, seen from outside: heaps of dust that turn and climb.
uniform vec4 StormPlace; // middle, radius, height (m); without a radius there is none

const vec3 StormSand = vec3(0.80, 0.50, 0.25);

// Round lumps with sharp valleys. Across, they repeat after so many.
float Heap(vec3 p, float round_)
{
    vec3 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    vec2 a = vec2(mod(i.x, round_), i.z) + i.y * vec2(37.0, 17.0), b = vec2(mod(i.x + 1.0, round_), i.z) + i.y * vec2(37.0, 17.0), up = vec2(37.0, 17.0);
    float low = mix(mix(Hash(a), Hash(b), f.x), mix(Hash(a + vec2(0, 1)), Hash(b + vec2(0, 1)), f.x), f.z);
    float high = mix(mix(Hash(a + up), Hash(b + up), f.x), mix(Hash(a + up + vec2(0, 1)), Hash(b + up + vec2(0, 1)), f.x), f.z);
    return abs(mix(low, high, f.y) * 2.0 - 1.0);
}

// Drawn out along the way that the storm turns; what is higher runs ahead.
float StormHeaps(vec3 p, int fine)
{
    vec2 d = p.xz - StormPlace.xy;
    float round_ = 13.0, size = 1.0, sum = 0.0;
    vec3 q = vec3((atan(d.x, d.y) + 1.05 + Time * 0.07 + p.y * 0.0042) / 6.2831853 * round_, p.y / 52.0, length(d) / 80.0);
    for (int i = 0; i < fine; i++)
    {
        sum += Heap(q, round_) * size;
        q = q * 2.0 + vec3(0.0, 5.3, 3.1);
        round_ *= 2.0;
        size *= 0.44;
    }
    return sum;
}

// The wall leans out towards its crown and has a skirt of spray.
float StormReach(float height) { return StormPlace.z * (0.92 + 0.30 * height * height + 0.14 * exp(-height * 9.0)); }

// Metres below the skin of the dust; negative outside, and in the eye of the storm.
float StormDepth(vec3 p, int fine)
{
    float height = max(p.y, 0.0) / StormPlace.w, heaps = StormHeaps(p, fine), far = distance(p.xz, StormPlace.xy);
    float side = StormReach(height) - 12.0 + 26.0 * heaps - far;
    // Towers and gaps, not a table: slow, wide swells tear the crown, and its own heaps.
    float turn = atan(p.x - StormPlace.x, p.z - StormPlace.y) + Time * 0.05;
    float tower = 0.5 + 0.28 * sin(turn * 5.0 + 1.3) + 0.22 * sin(turn * 11.0 - Time * 0.03);
    float top = StormPlace.w * (0.66 + 0.42 * tower) - 24.0 + 44.0 * heaps - p.y;
    float eye = Eye.y < StormPlace.w ? 1e4 : far - StormPlace.z * (0.52 + 0.12 * height) + 12.0 * heaps;
    return min(min(side, top * 0.8), eye);
}

// What is seen, with the storm before it. `far` is the way to what is behind.
vec3 BehindStorm(vec3 seen, vec3 way, float far)
{
    if (StormPlace.z == 0.0 || distance(Eye.xz, StormPlace.xy) < StormPlace.z && Eye.y < StormPlace.w) return seen;
    // Spray and dust on the ground before the wall.
    vec3 end = Eye + way * far;
    vec3 sand = StormSand * (SunLight * 0.36 + AmbientSky * 0.5);
    if (far < 9000.0)
    {
        // Its shadow comes first: streets before it lie in a brown dusk, their far ends are gone.
        float ahead = distance(end.xz, StormPlace.xy) - StormPlace.z;
        float veiled = 1.0 - exp(-far / 25.0); // what is near keeps its colours
        seen *= mix(vec3(1.0), vec3(0.34, 0.25, 0.22), mix(0.55, 1.0, veiled) * (1.0 - smoothstep(60.0, 340.0, ahead)) * (1.0 - smoothstep(60.0, 160.0, end.y)));
        seen = mix(seen, Haze(sand * 0.8, Eye, end), 0.9 * veiled * (1.0 - smoothstep(-20.0, 90.0, ahead)) * exp(-max(end.y, 0.0) / 55.0));
    }
    if (far < 9000.0) seen = mix(seen, Haze(sand, Eye, end), 0.85 * (1.0 - exp(-far / 25.0)) * exp(-max(abs(distance(end.xz, StormPlace.xy) - StormPlace.z * 0.9) - StormPlace.z * 0.12, 0.0) / 16.0 - max(end.y, 0.0) / 30.0));

    float wide = StormPlace.z * 1.62, top = StormPlace.w * 1.5;
    vec2 from = Eye.xz - StormPlace.xy, flat_ = way.xz;
    float a = dot(flat_, flat_), b = dot(from, flat_), c = dot(from, from) - wide * wide, root = b * b - a * c;
    if (root < 0.0) return seen;
    float near = max((-b - sqrt(root)) / a, 0.0), last = min((-b + sqrt(root)) / a, far);
    if (way.y > 0.0) last = min(last, (top - Eye.y) / way.y);
    if (near == 0.0 && StormDepth(Eye, 3) > 0.0) return mix(seen, sand, 1.0 - exp(-far / 45.0)); // in the thick of it
    float t = near, before = near, depth = 0.0, nearest = 1e4, closest = near;
    for (int i = 0; i < 120 && t < last; i++)
    {
        depth = StormDepth(Eye + way * t, 3);
        if (depth > 0.0) break;
        if (-depth < nearest) { nearest = -depth; closest = t; }
        before = t;
        t += max(-depth * 0.38, 1.0);
    }
    if (depth <= 0.0 && nearest < (t < last ? 5.0 : 0.35)) // slid along the skin
    {
        depth = 1.0;
        t = before = closest;
    }
    if (depth <= 0.0 || t >= last) return seen;
    for (int i = 0; i < 5; i++)
    {
        float middle = (before + t) * 0.5;
        if (StormDepth(Eye + way * middle, 3) > 0.0) t = middle; else before = middle;
    }
    vec3 at = Eye + way * t;
    const float e = 2.2;
    float here = StormDepth(at, 4);
    vec3 side = -normalize(vec3(StormDepth(at + vec3(e, 0, 0), 4), StormDepth(at + vec3(0, e, 0), 4), StormDepth(at + vec3(0, 0, e), 4)) - here + 1e-4);
    float heaps = StormHeaps(at, 3), height = at.y / StormPlace.w;
    vec2 out_ = normalize(at.xz - StormPlace.xy);
    float facing = dot(normalize(0.55 * side + 0.7 * vec3(out_.x, 0.1, out_.y)), ToSun);
    float lit = smoothstep(-0.8, 0.9, facing);
    float open = mix(0.66, 1.0, smoothstep(0.15, 1.0, heaps)) * mix(0.72, 1.0, smoothstep(0.0, 0.5, height));
    vec3 color = mix(vec3(0.62, 0.33, 0.17), vec3(0.92, 0.66, 0.38), smoothstep(0.1, 1.1, heaps + 0.3 * height));
    vec3 light = SunLight * 0.62 * lit * open + mix(AmbientGround, AmbientSky, side.y * 0.5 + 0.5) * 0.62 * open;
    light += SunLight * 0.35 * pow(max(dot(way, ToSun), 0.0), 6.0) * (1.0 - lit); // thin edges let the sun through
    // Pale bands of sand wind up round it, before the heaps: they part it from a cliff.
    float turn = atan(out_.x, out_.y) * 3.183;
    float streak = Heap(vec3(turn + Time * 0.5, (at.y + 22.0 * sin(turn * 0.9425 + 1.0) + 9.0 * heaps) / 6.0, 0.5), 20.0);
    color = mix(color, vec3(1.0, 0.84, 0.60), 0.7 * smoothstep(0.25, 0.8, streak));
    // What is thin lets the sky through and burns at its rim; towards the crown more of it is thin.
    float thick = max(StormDepth(at + way * 16.0, 3), StormDepth(at + way * 40.0, 3));
    float crown = smoothstep(0.45, 1.0, height);
    float solid = smoothstep(0.0, mix(16.0, 34.0, crown), thick);
    light += SunLight * vec3(1.0, 0.80, 0.55) * (1.0 - solid) * (0.5 + 0.6 * crown);
    light *= mix(vec3(0.62, 0.55, 0.56), vec3(1.0), smoothstep(0.0, 0.55, height + 0.25 * lit)); // the foot stands in its own shadow
    vec3 wall = Haze(mix(color * light, sand * 0.7, 0.5 * exp(-at.y / 16.0)), Eye, at);
    return mix(seen, wall, smoothstep(0.0, 5.0, last - t) * mix(solid, 1.0, 0.45 * (1.0 - crown)));
}

// Behind the wall: veils of sand that drive past, nearest last.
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

// The ship below the town, as it is visible from above through the sea. It lies from west to east; lengths are in metres.
uniform vec4 Hull;   // bow, stern, half width, where its keel lies
uniform vec4 Voyage; // how clear the water is, metres a second, how far the shores have gone round, metres sailed

float Beam(float x)
{
    float t = x > 0.0 ? x / Hull.x : -x / Hull.y;
    return Hull.z * (1.0 - pow(t, x > 0.0 ? 2.3 : 6.0));
}

// Metres inside the rail; negative outside.
float Aboard(vec2 p)
{
    float slope = (Beam(p.x + 4.0) - Beam(p.x - 4.0)) / 8.0;
    return (Beam(p.x) - abs(p.y - Hull.w)) / sqrt(1.0 + slope * slope);
}

float Line(float d, float half_, float soft) { return 1.0 - smoothstep(half_, half_ + soft, abs(d)); }

float Bar(vec2 p, vec2 a, vec2 b)
{
    vec2 way = b - a;
    return distance(p, a + way * clamp(dot(p - a, way) / dot(way, way), 0.0, 1.0));
}

// An anchor with its ring at the origin and its crown below.
float Anchor(vec2 p)
{
    float d = Bar(p, vec2(0.0, -14.0), vec2(0.0, -104.0)) - 7.0;
    d = min(d, abs(length(p) - 15.0) - 4.5);
    d = min(d, Bar(p, vec2(-28.0, -34.0), vec2(28.0, -34.0)) - 5.5);
    vec2 q = vec2(abs(p.x), p.y + 56.0);
    float arm = q.y < -8.0 ? abs(length(q) - 50.0) - 7.0 : 1e4;
    d = min(d, arm);
    return min(d, max(abs(q.x - 50.0) + (q.y + 8.0) * 0.62 - 17.0, -q.y - 12.0)); // flukes
}

const vec3 Cream = vec3(0.94, 0.90, 0.78);

// `away` leads from the eye to p. With it the side of the hull that faces the eye is visible below the rail.
void Ship(inout vec3 color, out vec3 glow, vec2 p, vec2 away, float ruffle)
{
    const float draught = 95.0;
    float d = Aboard(p), side = p.y - Hull.w, soft = 1.2 + fwidth(d);
    vec3 deep = vec3(0.006, 0.105, 0.25) * (0.72 + 0.42 * ruffle);
    vec3 hull = vec3(0.0);

    // The ship's shadow on the ground, then its side: a white line, and red down to the dark.
    color = mix(deep * 0.38, deep, smoothstep(10.0, 150.0, -Aboard(p + away * draught * 0.7)));
    float below = Aboard(p + away * draught);
    float down = clamp(-d / max(below - d, 1.0), 0.0, 1.0);
    vec3 flank = mix(vec3(0.50, 0.045, 0.025), vec3(0.07, 0.03, 0.07), down * down);
    flank *= 1.0 - 0.25 * smoothstep(0.80, 0.94, abs(fract(down * 5.0) - 0.5) * 2.0);
    flank = mix(flank, Cream, 1.0 - smoothstep(0.12, 0.15, down));
    color = mix(color, flank, smoothstep(-soft, soft, below) * step(d, 0.0));

    // Planks from stern to bow, with a joint here and there.
    float row = floor(side / 17.0), shift = Hash(vec2(row, 3.0));
    float plank = abs(fract(side / 17.0) - 0.5) * 2.0, butt = abs(fract(p.x / 190.0 + shift) - 0.5) * 2.0;
    hull = vec3(0.55, 0.30, 0.105) * (0.80 + 0.36 * Hash(vec2(row, floor(p.x / 190.0 + shift))));
    hull *= 1.0 - 0.45 * smoothstep(0.84, 0.94, plank) - 0.45 * smoothstep(0.972, 0.985, butt);

    // Foredeck: a capstan and a breakwater that points ahead.
    vec2 fore = vec2(p.x - 775.0, side);
    float capstan = length(fore), spoke = abs(fract(atan(fore.y, fore.x) * 1.27324) - 0.5);
    hull = mix(hull, Cream, Line(p.x - 925.0 + abs(side) * 0.8, 8.0, soft) * step(abs(side), 120.0));
    hull = mix(hull, vec3(0.05, 0.23, 0.27), 1.0 - smoothstep(52.0, 52.0 + soft, capstan));
    hull = mix(hull, Cream, clamp(Line(capstan - 52.0, 5.5, soft) + (1.0 - smoothstep(17.0, 17.0 + soft, capstan)) + smoothstep(0.41, 0.44, spoke) * step(capstan, 66.0), 0.0, 1.0));

    // The rail, and within it a band: red on the left, green on the right.
    vec3 band = side > 0.0 ? vec3(0.66, 0.035, 0.02) : vec3(0.01, 0.36, 0.16);
    hull = mix(hull, band, 1.0 - smoothstep(44.0, 44.0 + soft, d));
    hull = mix(hull, Cream, 1.0 - smoothstep(17.0, 17.0 + soft, d));
    color = mix(color, hull, smoothstep(-soft, soft, d));

    float still = 1.0 - Voyage.y / (Voyage.y + 0.1); // under way foam hides the rudder, and the anchor is up

    // The rudder is a very big spoon.
    vec2 aft = vec2(p.x + Hull.y, side);
    float bowl = (length((aft + vec2(150.0, 0.0)) / vec2(66.0, 43.0)) - 1.0) * 43.0;
    float rudder = min(Bar(aft, vec2(8.0, 0.0), vec2(-95.0, 0.0)) - 9.0, bowl);
    color = mix(color, vec3(0.60, 0.33, 0.09), (1.0 - smoothstep(-soft, soft, rudder)) * step(d, 0.0) * still);
    color = mix(color, vec3(0.92, 0.64, 0.25), (1.0 - smoothstep(-soft, soft, bowl + 10.0)) * still);

    // The anchor lies beside the bow.
    vec2 ring = vec2(1030.0, Hull.w + 400.0), hawse = vec2(935.0, Hull.w + 205.0), way = ring - hawse;
    float anchor = Anchor(mat2(-0.878, -0.479, 0.479, -0.878) * (p - ring) * 0.72) / 0.72;
    float chain = Bar(p, hawse, ring) - 3.6 - 2.6 * cos(dot(p - hawse, way) / dot(way, way) * 60.0);
    anchor = min(anchor, chain);
    color = mix(color, Cream, (1.0 - smoothstep(-soft, soft, anchor)) * still);

    // Lamps on the rail, for the night.
    float along = fract(p.x / 46.0) - 0.5;
    float lamp = exp(-(along * along * 2116.0 + (d - 24.0) * (d - 24.0)) / 60.0);
    glow = (side > 0.0 ? vec3(1.0, 0.10, 0.05) : vec3(0.06, 1.0, 0.38)) * (lamp * 9.0 + 0.35 * exp(-abs(d - 24.0) / 16.0)) * Night * step(abs(d), 90.0);
}

// Lace-like foam that is stretched along the ship's course.
float Lace(vec2 p)
{
    p.x += Voyage.w;
    vec2 bent = 1.5 * p + 9.0 * vec2(sin(p.y * 0.031), sin(p.x * 0.023));
    float net = abs(Soft(bent * vec2(0.018, 0.034)) - 0.5) + 0.6 * abs(Soft(bent * vec2(0.046, 0.095) + 7.0) - 0.5) + 0.35 * abs(Soft(bent * vec2(0.11, 0.23) + 3.0) - 0.5);
    return 1.0 - net * 1.9; // 1 on the threads
}

// The foam of the moving town: a heap at the bow, feathers that spread from its shoulders, and a white band behind it.
float Wake(vec2 p)
{
    float d = Aboard(p), side = abs(p.y - Hull.w), lace = Lace(p);
    float ahead = smoothstep(-300.0, 1000.0, p.x);
    float wide = 12.0 + 60.0 * ahead * ahead;
    // If the hull is invisible, there is open water on both sides, and the foam must end irregularly, not along a line.
    float outside = mix(1.0 - smoothstep(-wide * 0.2, wide * 0.9, d), step(d, 2.0), Voyage.x);
    float foam = smoothstep(-wide, -wide * 0.25, d) * outside;
    foam = smoothstep(0.95 - foam, 1.25 - foam, lace);
    for (int i = 0; i < 5; i++)
    {
        float start = 900.0 - float(i) * 250.0, gone = max(start - p.x, 0.0);
        float arm = (side - Beam(start) - 6.0 - gone * 0.34) / (9.0 + gone * 0.03);
        float crest = exp(-arm * arm) * exp(-gone / 1300.0) * step(0.5, gone) * outside;
        foam = max(foam, crest * (0.25 + 0.75 * smoothstep(0.5, 0.9, lace + 0.25 * crest)));
    }
    float behind = -p.x - Hull.y;
    float street = (1.0 - smoothstep(Hull.z * 0.25, Hull.z * 0.75, side)) * smoothstep(-40.0, 30.0, behind) * exp(-max(behind, 0.0) / 1500.0);
    return clamp(max(foam, street * (0.34 + 0.62 * smoothstep(0.55, 0.95, lace + 0.35 * street))), 0.0, 1.0);
}

// The rooms behind shop windows: rows of goods, one behind the other, in a lit box. Lengths are in metres.
const int Grocer = 0, Tailor = 1, Baker = 2, Florist = 3, Lampmaker = 4, Cafe = 5, Toymaker = 6; // as the signs say: see Parts.Trades
const int Trades = 7, Hall = 7;
const vec3 Ivory = vec3(0.96, 0.90, 0.76), Brass = vec3(0.86, 0.64, 0.26), Walnut = vec3(0.36, 0.22, 0.16);

vec3 Dye(float luck)
{
    return luck < 0.2 ? vec3(0.90, 0.26, 0.20) : luck < 0.4 ? vec3(0.10, 0.60, 0.58) : luck < 0.6 ? vec3(0.98, 0.70, 0.20) : luck < 0.8 ? vec3(0.94, 0.52, 0.62) : vec3(0.26, 0.40, 0.76);
}

// Paints a round shape like a pot over `thing`, from `low` to `high`, with the given radii there. It is lit from the upper left.
void Turned(inout vec4 thing, vec2 p, float low, float high, float below, float above, vec3 hue)
{
    float up = (p.y - low) / (high - low), x = p.x / mix(below, above, up);
    if (up > 0.0 && up < 1.0 && abs(x) < 1.0) thing = vec4(hue * (0.92 - 0.16 * x - 0.24 * x * x + 0.12 * up), 1.0);
}

void Ball(inout vec4 thing, vec2 p, vec2 radius, vec3 hue)
{
    p /= radius;
    if (dot(p, p) < 1.0) thing = vec4(hue * (1.0 - 0.12 * p.x + 0.18 * p.y - 0.22 * dot(p, p)), 1.0);
}

// Leaves that fan out from a point.
void Fronds(inout vec4 thing, vec2 p, float reach)
{
    float far = length(p) / reach, turn = p.x / (length(p) + 1e-3), leaf = abs(fract(turn * (3.4 - 1.2 * far) + 0.5) - 0.5) * 2.0;
    if (p.y > 0.0 && far < 1.0 - 0.6 * leaf * leaf && leaf < 0.85) thing = vec4(mix(vec3(0.12, 0.34, 0.22), vec3(0.42, 0.70, 0.30), far * (1.0 - 0.6 * leaf)), 1.0);
}

// A person from the hips up. The hips are at the origin.
void Bust(inout vec4 thing, vec2 p, vec3 coat, vec3 skin, vec3 hair)
{
    Turned(thing, vec2(abs(p.x) - 0.24 + 0.1 * p.y, p.y), -0.04, 0.46, 0.035, 0.055, coat * 0.85);
    Turned(thing, p, 0.4, 0.62, 0.04, 0.04, skin * 0.8);
    Ball(thing, p - vec2(0.0, 0.44), vec2(0.23, 0.08), coat);
    Turned(thing, p, 0.0, 0.46, 0.12, 0.18, coat);
    Ball(thing, p - vec2(0.0, 0.69), vec2(0.11, 0.12), hair);
    Ball(thing, p - vec2(0.015, 0.65), vec2(0.088, 0.105), skin);
}

// One article of a trade, standing on the origin. Returns its colour, and in the last number 0 outside, 1 inside, and more where it shines.
vec4 Ware(int trade, vec2 p, float luck, bool inFront)
{
    vec4 thing = vec4(0.0);
    float other = fract(luck * 17.3), third = fract(luck * 53.7);
    vec3 hue = Dye(luck), trim = Dye(other);
    if (trade == Tailor)
    {
        bool isDress = third < 0.6;
        Turned(thing, vec2(abs(p.x) - 0.08, p.y), 0.0, 1.0, 0.04, isDress ? 0.05 : 0.09, isDress ? Ivory : hue * 0.55);
        Turned(thing, p, isDress ? 0.3 + 0.4 * third : 0.8, 1.1, isDress ? 0.38 : 0.2, 0.12, hue * (isDress ? 0.93 + 0.1 * sin(p.x / (1.4 - p.y) * 42.0) : 1.0));
        Bust(thing, p - vec2(0.0, 1.08), hue, Ivory, Ivory);
        Turned(thing, p, 1.3, 1.56, 0.005, 0.075, Ivory);
        Turned(thing, p, 1.06, 1.13, 0.135, 0.13, trim * 0.7);
        Turned(thing, p, 1.8, 1.94, 0.11, 0.09, trim);
        Ball(thing, p - vec2(0.0, 1.8 + 0.15 * p.x), vec2(isDress ? 0.27 : 0.17, 0.035), trim);
    }
    else if (trade == Baker)
    {
        float top = 0.45 + 0.4 * third, tier = floor((p.y - top) / 0.2), up = fract((p.y - top) / 0.2), wide = 0.34 - 0.09 * tier, tiers = 2.0 + step(0.4, other);
        Turned(thing, p, 0.0, top - 0.2, 0.36, 0.33, mix(Ivory, trim, step(0.5, fract(p.x * 7.0))));
        Turned(thing, p, top - 0.2, top, 0.12, 0.03, Brass);
        Ball(thing, p - vec2(0.0, top), vec2(0.41, 0.03), Ivory);
        if (tier >= 0.0 && tier < tiers) Turned(thing, vec2(p.x, up), 0.0, 1.0, wide, wide, up > 0.72 - 0.25 * abs(sin(p.x * 28.0)) ? Ivory * 1.08 : other < 0.3 ? Walnut * 1.3 : hue);
        Ball(thing, p - vec2(0.0, top + tiers * 0.2 + 0.04), vec2(0.055), Dye(0.0));
    }
    else if (trade == Florist)
    {
        float top = 0.35 + 0.6 * third;
        vec2 q = p - vec2(0.0, top + 0.42), bloom = q * 6.5 + vec2(0.5 * floor(q.y * 6.5), 0.0);
        Turned(thing, p, 0.0, top - 0.35, 0.24, 0.24, Walnut * 1.6);
        Fronds(thing, p - vec2(0.0, top - 0.05), 0.7);
        Turned(thing, p, top - 0.35, top, 0.12, 0.19, mix(trim, Ivory, 0.5));
        vec2 petal = fract(bloom) - 0.5;
        if (length((q - petal / 6.5) * vec2(1.0, 1.3)) < 0.33) Ball(thing, petal, vec2(0.5), length(petal) < 0.15 ? Dye(0.5) : mix(luck < 0.4 ? Dye(0.0) : hue, Ivory, 0.6 * Hash(floor(bloom))));
    }
    else if (trade == Lampmaker)
    {
        float top = 0.7 + 0.9 * third;
        Turned(thing, p, 0.0, top, 0.025, 0.02, Brass);
        Ball(thing, p - vec2(0.0, 0.24), vec2(0.1 + 0.1 * other, 0.25), trim);
        vec4 shade = vec4(0.0);
        if (other < 0.65) Turned(shade, p, top, top + 0.42, 0.36, 0.17, mix(hue, Ivory, 0.45) * (0.95 + 0.06 * sin(p.x / (top + 0.8 - p.y) * 50.0)));
        else Ball(shade, p - vec2(0.0, top + 0.2), vec2(0.26), mix(hue, Ivory, 0.7));
        if (shade.a > 0.0) thing = vec4(shade.rgb, 2.2);
    }
    else if (trade == Toymaker)
    {
        vec2 block = vec2(p.x / 0.26 + 0.5 * floor(p.y / 0.26) + 0.5, p.y / 0.26);
        float top = 1.5 + 0.6 * third;
        Turned(thing, p - vec2(0.03 * sin(p.y * 5.0), 0.0), 0.0, top, 0.008, 0.008, Ivory);
        Ball(thing, p - vec2(0.0, top), vec2(0.2, 0.25), hue * 1.1);
        if (other < 0.5)
        {
            vec3 fur = vec3(0.78, 0.52, 0.28);
            vec2 q = vec2(abs(p.x), p.y);
            Ball(thing, q - vec2(0.27, 0.42), vec2(0.09, 0.15), fur * 0.9);
            Ball(thing, p - vec2(0.0, 0.32), vec2(0.26, 0.32), fur);
            Ball(thing, q - vec2(0.22, 0.11), vec2(0.12), Ivory * 0.85);
            Ball(thing, q - vec2(0.17, 0.94), vec2(0.08), fur * 0.8);
            Ball(thing, p - vec2(0.0, 0.77), vec2(0.21, 0.19), fur);
            Ball(thing, p - vec2(0.0, 0.71), vec2(0.09, 0.07), Ivory);
            Ball(thing, q - vec2(0.08, 0.82), vec2(0.025), vec3(0.1));
            Ball(thing, q - vec2(0.07, 0.57), vec2(0.08, 0.045), hue);
        }
        else if (p.y > 0.0 && abs(p.x) < 0.39 - 0.13 * floor(block.y))
            thing = vec4(length(fract(block) - 0.5) < 0.22 ? Ivory : Dye(Hash(floor(block) + luck)) * (0.75 + 0.3 * fract(block.y)), 1.0);
    }
    else if (trade == Hall && (inFront || other < 0.45))
    {
        if (!inFront) Turned(thing, p, 0.0, 12.0, 0.27, 0.27, abs(p.y - 1.1) < 0.05 || p.y < 0.2 ? Brass : Ivory * (0.92 + 0.07 * sin(p.x * 60.0)));
        else if (other < 0.5)
        {
            Fronds(thing, (p - vec2(0.0, 0.55)) * vec2(1.9, 1.0), 1.3 + 0.5 * third);
            Turned(thing, p, 0.0, 0.6, 0.18, 0.29, p.y > 0.5 ? Brass : Ivory);
        }
        else
        {
            Turned(thing, vec2(abs(p.x) - 0.33, p.y), 0.0, 0.2, 0.02, 0.035, Brass);
            Ball(thing, p - vec2(0.0, 0.66), vec2(0.38, 0.4), hue * 0.8);
            Turned(thing, p, 0.18, 0.46, 0.4, 0.4, hue);
            Ball(thing, vec2(abs(p.x) - 0.39, p.y - 0.45), vec2(0.1, 0.24), hue * 0.92);
        }
    }
    else
    {
        // A guest at a table, or somebody who waits.
        vec3 skin = mix(vec3(0.95, 0.74, 0.58), vec3(0.56, 0.36, 0.25), third);
        vec2 q = p + vec2(trade == Cafe ? 0.26 : 0.0, 0.0);
        float hips = trade == Cafe ? 0.6 : 0.94;
        Turned(thing, vec2(abs(q.x) - 0.075, q.y), 0.0, hips + 0.02, 0.045, 0.08, vec3(0.2, 0.22, 0.34));
        Bust(thing, q - vec2(0.0, hips), hue * 0.9, skin, Walnut * (0.4 + 1.4 * other));
        if (trade == Cafe)
        {
            q = p - vec2(0.16, 0.0);
            Turned(thing, q, 0.0, 0.6, 0.05, 0.025, Walnut * 0.6);
            Turned(thing, q, 0.52, 0.78, 0.37, 0.33, mix(Ivory, Dye(0.0), 0.45 * (step(0.5, fract(q.x * 7.0)) + step(0.5, fract(q.y * 7.0)))));
            Ball(thing, q - vec2(0.1, 0.87), vec2(0.11, 0.09), trim);
            Turned(thing, q + vec2(0.14, 0.0), 0.78, 0.87, 0.035, 0.055, Ivory);
        }
    }
    return thing;
}

// Goods in rows, `p` in metres, in the shade of the board above. Each three neighbouring places hold the same kind: books, bottles, jars,
// parcels or a basket.
vec3 Shelves(vec2 p, float luck, out float there)
{
    const vec3 paper = vec3(0.94, 0.84, 0.64);
    vec2 cell = vec2(0.46, 0.56), id = floor(p / cell), f = fract(p / cell);
    float seed = floor(luck * 97.0), kind = Hash(vec2(floor(id.x / 3.0), id.y) + seed);
    float many = kind < 0.3 ? 5.0 : kind < 0.55 ? 3.0 : kind < 0.78 ? 2.0 : 1.0;
    float h = Hash(vec2(id.x * many + floor(f.x * many), id.y) + seed);
    float x = abs(fract(f.x * many) - 0.5), y = f.y - 0.07, wide = 0.42, tall = 0.45, label = 0.0;
    float dye = kind < 0.3 || kind > 0.78 ? h : fract(kind * 37.0); // each its own colour, or all the same
    vec3 hue = dye < 0.2 ? vec3(0.84, 0.22, 0.15) : dye < 0.4 ? vec3(0.06, 0.44, 0.42) : dye < 0.6 ? vec3(0.95, 0.56, 0.12) : dye < 0.78 ? vec3(0.92, 0.80, 0.60) : vec3(0.16, 0.24, 0.50);
    if (kind < 0.3) tall = 0.48 + 0.26 * h, wide = 0.46, label = step(abs(y - tall * 0.76), 0.035);
    else if (kind < 0.55) tall = 0.74, wide = mix(0.34, 0.12, smoothstep(0.40, 0.52, y)), label = step(abs(y - 0.2), 0.1);
    else if (kind < 0.78) label = step(abs(y - 0.18), 0.09) * step(x, 0.3) + step(0.37, y);
    else if (kind < 0.92) tall = 0.34 + 0.3 * h, label = step(x, 0.05) + step(abs(y - tall * 0.5), 0.03);
    else
    {
        // Round loaves or fruit, heaped in a basket.
        vec2 ball = vec2(fract(f.x * 4.0 + 0.5 * step(0.3, y)) - 0.5, (y - (y < 0.3 ? 0.22 : 0.36)) * 4.9);
        bool isBasket = y < 0.17;
        wide = isBasket ? 0.47 : length(ball) < 0.5 ? 0.45 - 0.2 * step(0.3, y) : -1.0;
        hue = isBasket ? vec3(0.50, 0.30, 0.14) : mix(vec3(0.95, 0.52, 0.14), vec3(0.42, 0.62, 0.16), step(0.96, kind)) * (1.0 + 0.5 * ball.y);
    }
    there = step(x, wide) * step(0.0, y) * step(y, tall) * step(fract(h * 23.0), 0.92);
    hue = mix(hue, paper, min(label, 1.0));
    return hue * (1.0 - 0.35 * smoothstep(0.45, 0.95, f.y)) * (1.15 - 0.9 * x * x);
}

// `p` is the point where the line of sight enters, from the lower left corner of the bay. `house` is the same for all bays of one shop.
vec3 ShopRoom(vec2 p, vec2 size, vec3 look, int trade, float house, float luck, float grain)
{
    vec3 paper = trade == Grocer ? vec3(0.80, 0.56, 0.34) : trade == Hall ? mix(vec3(0.66, 0.42, 0.26), vec3(0.24, 0.50, 0.50), step(0.5, house)) : mix(Dye(house), Ivory, 0.2) * 0.72;
    vec3 blurred = mix(paper * paper, vec3(0.62, 0.44, 0.26), 0.55);
    if (grain > 0.17) return blurred;

    vec3 reach = vec3(look.x > 0.0 ? size.x * 1.5 - p.x : -size.x * 0.5 - p.x, look.y > 0.0 ? size.y - p.y : 0.2 - p.y, trade == Hall ? 5.0 : 3.2);
    vec3 steps = abs(reach) / (abs(look) + 1e-4);
    float far = min(steps.x, min(steps.y, steps.z));
    vec3 hit = vec3(p, 0.0) + look * far, color;
    float light;
    if (far == steps.y)
    {
        // A chequered floor that is brightest at the window, and a ceiling with beams.
        vec2 tile = floor(vec2(hit.x + hit.z, hit.x - hit.z) * 1.2);
        color = look.y > 0.0 ? Ivory * (0.72 + 0.2 * step(0.25, fract(hit.z))) : mix(Ivory, paper * 0.6, mod(tile.x + tile.y, 2.0));
        light = 1.0 - 0.14 * hit.z;
    }
    else
    {
        // Panels below, wallpaper above, with the lamps' cones of light on it.
        vec2 q = far == steps.z ? hit.xy : hit.zy, bay = vec2(mod(q.x, 1.8) - 0.9, q.y - 2.15);
        float below = min(size.y - 0.5, 4.2) - q.y, one = Hash(vec2(floor(q.x / 1.8), luck * 91.0));
        color = q.y < 1.1 ? Walnut * (1.5 - 0.4 * step(abs(fract(q.x / 0.6) - 0.5), 0.38) * step(abs(q.y - 0.62), 0.3)) : paper * (0.95 + 0.07 * step(0.5, fract(q.x * 4.0)));
        light = 0.42 + 1.25 * (1.0 - smoothstep(-0.1, 0.1, abs(bay.x) - 0.5 * sqrt(max(below, 0.0)) + 0.1)) / (1.0 + 0.35 * below * below);
        if (trade == Grocer || trade == Cafe && abs(q.y - 1.96) < 0.28)
        {
            float there, up = fract(q.y / 0.56);
            vec3 goods = Shelves(q, luck, there);
            if (q.y < 2.8) color = mix(up < 0.07 ? Walnut * 1.7 : paper * (0.9 - 0.4 * smoothstep(0.4, 1.0, up)), goods, there), light += 0.3;
        }
        else if (trade == Hall && one < 0.5)
        {
            // A lift, and its dial.
            if (abs(bay.x) < 0.66 && q.y < 2.7) color = Brass * (abs(bay.x) > 0.56 || q.y > 2.6 || abs(bay.x) < 0.015 ? 0.55 : 0.95 + 0.15 * sin(bay.x * 7.0 + q.y * 2.0));
            if (q.y > 2.8 && length(vec2(bay.x, q.y - 2.8)) < 0.26) color = Ivory, light = 1.8;
        }
        else if (trade != Cafe && one < 0.8 && abs(bay.x) < 0.5 && abs(bay.y) < 0.42)
        {
            // A picture of hills.
            color = bay.y < 0.1 * sin(bay.x * 8.0 + one * 40.0) - 0.08 ? Dye(fract(one * 7.0)) * 0.7 : length(bay - vec2(0.14, 0.12)) < 0.12 ? Dye(0.0) : Ivory;
            if (abs(bay.x) > 0.44 || abs(bay.y) > 0.36) color = Brass * 0.8;
        }
        if (q.y > 4.3 && size.y > 6.5)
        {
            // A tall room has a gallery: a rail in front of lit arches.
            float arch = length(vec2(bay.x, max(q.y - 6.7, 0.0)));
            if (arch < 0.66) color = mix(Ivory, Dye(0.5), 0.25 + 0.4 * one), light = arch > 0.56 ? 0.6 : 2.6 - 0.25 * q.y;
            else light = 0.7;
            if (q.y < 4.75) color = Ivory, light = q.y < 4.42 ? 1.9 : 0.7;
            else if (q.y < 5.6 && (q.y > 5.5 || fract(q.x * 4.0) < 0.3)) color = Walnut, light = 1.0;
        }
        if (far != steps.z) light *= 0.8;
    }

    // Three rows from the back to the glass. Each article turns a little towards the viewer.
    float facing = max(look.z / length(look.xz), 0.75), stage = trade == Hall || trade == Cafe ? 0.2 : 0.55;
    for (int row = 2; row >= 0; row--)
    {
        float way = (0.45 + float(row) * reach.z * 0.3) / look.z, gap = size.x / floor(size.x / (trade == Hall ? 1.7 : 1.1));
        if (way > far) continue;
        vec2 q = p + look.xy * way + vec2(gap * 0.5 * float(row), 0.0);
        float one = Hash(vec2(floor(q.x / gap) + 9.0 * float(row), luck * 97.0)), x = (mod(q.x, gap) - gap * 0.5) * facing;
        vec4 thing = vec4(0.0);
        if (row == 1)
        {
            vec2 lamp = vec2(x, q.y - min(size.y * 0.66, 4.0) - 0.3 * one);
            Turned(thing, lamp, 0.0, 9.0, 0.012, 0.012, Walnut * 0.5);
            Ball(thing, lamp, vec2(0.11), vec3(1.9, 1.65, 1.2));
            Turned(thing, lamp, 0.0, 0.2, 0.26, 0.05, house < 0.5 ? Brass : vec3(0.14, 0.36, 0.32));
        }
        if (trade == Grocer)
        {
            float there;
            vec3 goods = Shelves(q, luck + 0.37, there);
            if (row == 0 && q.y < 1.12 && there > 0.5) thing = vec4(goods, 1.0);
        }
        else if (row == 0 || one < 0.6)
        {
            vec4 ware = Ware(trade, vec2(x, q.y - (row == 0 ? stage : 0.2)), fract(one * 13.7), row == 0);
            if (ware.a > 0.0) thing = ware;
        }
        if (row == 0 && q.y < stage + 0.04) thing = vec4(q.y > stage - 0.04 ? Brass : Walnut, 1.0);
        if (thing.a > 0.0) color = thing.rgb, light = thing.a * (1.35 - 0.36 * float(row));
    }
    return mix(color * color * light, blurred, smoothstep(0.06, 0.17, grain)); // squared: deeper colours
}

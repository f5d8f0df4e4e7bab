// A wall of windows in few steps.
const int FacadeRows = 5;
uniform vec4 Facades[FacadeRows * 24];
uniform float LitShare; // of all windows

float Span(float p, float reach, float width)
{
    return clamp((p + reach) / width + 0.5, 0.0, 1.0) - clamp((p - reach) / width + 0.5, 0.0, 1.0);
}

// Shelves of a shop as if painted on the glass: boxes and a board below each row, `p` in metres. They melt into one tone with distance.
vec3 Goods(vec2 p, float luck, float grain)
{
    vec2 place = p / vec2(0.46, 0.56), id = floor(place), f = place - id;
    float h = fract(sin(dot(id, vec2(12.9, 78.2)) + luck * 40.0) * 437.5);
    float box = step(abs(f.x - 0.5), 0.36) * step(abs(f.y - 0.42), 0.1 + 0.25 * fract(h * 9.0)) * step(fract(h * 23.0), 0.85);
    vec3 hue = mix(mix(vec3(0.84, 0.22, 0.15), vec3(0.06, 0.44, 0.42), step(0.25, h)), mix(vec3(0.95, 0.56, 0.12), vec3(0.16, 0.24, 0.50), step(0.78, h)), step(0.5, h));
    vec3 wall = vec3(0.60, 0.38, 0.21) * (1.0 - 0.35 * f.y);
    vec3 seen = mix(mix(wall, hue, box), vec3(0.46, 0.31, 0.19), clamp(grain * 8.0 - 0.6, 0.0, 1.0));
    return seen * seen * 1.7; // squared: deeper colours
}

void Facade(inout vec3 color, inout vec3 glow, inout float mirror, int kind, vec2 cell, float seed)
{
    int row = max(kind - FirstFacade, 0) * FacadeRows;
    vec4 opening = Facades[row];     // width, height, middle (shares), depth (m)
    vec4 panes = Facades[row + 1];   // columns, rows, frame (m), round top
    vec4 frame = Facades[row + 2];   // colour, sill (m)
    vec4 glass = Facades[row + 3];   // colour, mirror
    vec4 life = Facades[row + 4];    // blinds, lit, shutters, coolness of the light

    vec2 id = floor(grid);
    vec2 pixel = fwidth(grid) * cell + 1e-4;
    vec2 reach = opening.xy * cell * 0.5;
    vec2 p = (grid - id) * cell - cell * vec2(0.5, opening.z);
    float luck = Hash(id + seed * 3.17);
    float luck2 = fract(luck * 57.31 + 0.37);

    // Shutters beside the window.
    float board = Span(abs(p.x) - reach.x * 1.5 - 0.05, reach.x * 0.5, pixel.x) * Span(p.y, reach.y, pixel.y) * life.z;
    vec3 wood = mix(mix(vec3(0.04, 0.28, 0.30), vec3(0.62, 0.16, 0.11), step(64.0, seed)), mix(vec3(0.08, 0.16, 0.36), vec3(0.82, 0.78, 0.68), step(192.0, seed)), step(128.0, seed));
    color = mix(color, wood * 0.9, board);

    float open = Span(p.x, reach.x, pixel.x) * Span(p.y, reach.y, pixel.y);
    float inner = Span(p.x, reach.x - panes.z, pixel.x) * Span(p.y, reach.y - panes.z, pixel.y);
    vec2 pane = abs(fract((p / reach * 0.5 + 0.5) * panes.xy) - 0.5); // 0.5 on a bar
    vec2 bar = clamp(((0.5 - pane) * 2.0 * reach / panes.xy - panes.z * 0.5) / pixel + 0.5, 0.0, 1.0);
    inner *= bar.x * bar.y;
    float top = Span(p.y - reach.y + opening.w * 0.8, opening.w * 0.8, pixel.y); // the lintel's shadow

    float office = life.w;
    float floorLuck = fract(sin(id.y * 12.9 + seed) * 437.5);
    float lit = step(luck, life.y * LitShare * mix(1.0, 0.25 + 1.5 * floorLuck, office));
    float shop = step(1.5, life.y); // always lit
    lit = max(lit, shop * 0.6);
    vec3 light = mix(vec3(1.0, 0.68, 0.34), mix(vec3(0.70, 0.88, 1.0), vec3(1.0, 0.76, 0.42), step(0.48, luck2)), office);
    float blind = step(luck2, life.x) * step(reach.y * (1.0 - 1.6 * luck), p.y);

    light = mix(light, Goods(p + reach, luck, max(pixel.x, pixel.y)) * 0.8, shop);

    vec3 room = mix(glass.rgb * (1.0 - 0.45 * top), vec3(0.62, 0.56, 0.47), blind * 0.8);
    color = mix(color, mix(frame.rgb, room, inner), open);
    float below = Span(p.y + reach.y + frame.w * 0.5, frame.w * 0.5, pixel.y) * Span(p.x, reach.x + 0.12, pixel.x) * step(0.01, frame.w);
    color = mix(color, vec3(0.86, 0.80, 0.70), below * 0.5);
    glow += light * (0.55 + 0.35 * luck2 - 0.2 * top) * lit * inner * open;
    mirror = glass.w * inner * open * (1.0 - 0.8 * blind);
}

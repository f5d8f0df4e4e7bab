// A wall of windows in few steps, for the plain look.
const int FacadeRows = 5;
uniform vec4 Facades[FacadeRows * 24];
uniform float LitShare; // of all windows

float Span(float p, float reach, float width)
{
    return clamp((p + reach) / width + 0.5, 0.0, 1.0) - clamp((p - reach) / width + 0.5, 0.0, 1.0);
}

uniform sampler2DArray Patterns; // what floors and walls are laid with
const int Bricks = 12, Blocks = 13, Windows = 14, Foot = 18, Plaster = 19, Adobe = 20; // among them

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

    // Each place of a wall reads only one picture: the goods behind shop windows, also on a gallery if the windows are high, the things at
    // the wall's foot, or its coat.
    bool isShop = life.y > 1.5, isFoot = (kind == Blank || kind == Arch) && id.y == 0.0 && at.y - grid.y * cell.y < 2.0;
    float trade = floor(fract(kind == Shop ? (seed + 0.5) / 7.0 : (floor(id.x * 0.5) + seed) * 0.618) * (kind == Shop ? 7.0 : 8.0)) * 0.5;
    int coat = life.w > 0.5 ? Blocks : kind == Sash || kind == Arch ? Bricks : kind == Slit ? Adobe : Plaster;
    float storey = fract((p.y + reach.y) / 3.4);
    vec3 picture = isShop ? vec3(p.x / reach.x * 0.5 + floor(luck * 3.0) / 3.0 + 0.5, storey * 0.48 + 0.01 + fract(trade), floor(trade) + float(Windows))
        : isFoot ? vec3(grid.x * 0.5, min(grid.y * cell.y / 4.2, 0.99), float(Foot))
        : vec3(grid * cell / 4.2 + seed * 0.37, float(coat));
    vec3 seen = texture(Patterns, picture).rgb;
    color *= isShop ? vec3(1.0) : seen * 1.25;
    if (opening.x <= 0.0) return;

    // Shutters beside the window.
    float board = Span(abs(p.x) - reach.x * 1.5 - 0.05, reach.x * 0.5, pixel.x) * Span(p.y, reach.y, pixel.y) * life.z;
    vec3 wood = mix(mix(vec3(0.04, 0.28, 0.30), vec3(0.62, 0.16, 0.11), step(64.0, seed)), mix(vec3(0.08, 0.16, 0.36), vec3(0.82, 0.78, 0.68), step(192.0, seed)), step(128.0, seed));
    color = mix(color, wood * 0.9, board);

    float open = Span(p.x, reach.x, pixel.x) * Span(p.y, reach.y, pixel.y);
    float inner = Span(p.x, reach.x - panes.z, pixel.x) * Span(p.y, reach.y - panes.z, pixel.y);
    vec2 pane = abs(fract((p / reach * 0.5 + 0.5) * panes.xy) - 0.5); // 0.5 on a bar
    vec2 bar = clamp(((0.5 - pane) * 2.0 * reach / panes.xy - panes.z * 0.5) / pixel + 0.5, 0.0, 1.0);
    inner *= bar.x * bar.y;
    inner *= float(!isShop || min(storey, 1.0 - storey) * 3.4 > pixel.y * 1.5); // a bar where the picture begins anew
    float top = Span(p.y - reach.y + opening.w * 0.8, opening.w * 0.8, pixel.y); // the lintel's shadow

    float office = life.w;
    float floorLuck = fract(id.y * 0.618 + seed * 0.37);
    float lit = step(luck, life.y * LitShare * mix(1.0, 0.25 + 1.5 * floorLuck, office));
    float shop = float(isShop); // always lit
    lit = max(lit, shop * mix(1.5, 0.6, Night)); // by day a shop must stand out against the street
    vec3 light = mix(vec3(1.0, 0.68, 0.34), mix(vec3(0.70, 0.88, 1.0), vec3(1.0, 0.76, 0.42), step(0.48, luck2)), office);
    float blind = step(luck2, life.x) * step(reach.y * (1.0 - 1.6 * luck), p.y);

    light = mix(light, seen * (0.5 + 1.5 * seen) * vec3(1.15, 1.0, 0.85), shop); // dark goods are darker: deeper colours

    vec3 room = mix(glass.rgb * (1.0 - 0.45 * top) * (1.0 - 0.85 * shop), vec3(0.62, 0.56, 0.47), blind * 0.8);
    color = mix(color, mix(frame.rgb, room, inner), open);
    float below = Span(p.y + reach.y + frame.w * 0.5, frame.w * 0.5, pixel.y) * Span(p.x, reach.x + 0.12, pixel.x) * step(0.01, frame.w);
    color = mix(color, vec3(0.86, 0.80, 0.70), below * 0.5);
    glow += light * (0.55 + 0.35 * luck2 - 0.2 * top) * lit * inner * open;
    mirror = glass.w * inner * open * (1.0 - 0.8 * blind) * (1.0 - 0.5 * shop);
}

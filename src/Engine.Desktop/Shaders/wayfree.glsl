// Keeps the hero visible. Small things, copies and `Hindrances` are removed as a whole. Anything too large for that gets a peephole, with
// an inked edge like a comic panel.
uniform vec4 InSight;   // what nothing may hide, and how wide the way to it is; a width of 0 hides nothing
uniform float Peephole; // how far it is open in the walls of houses, which the camera mostly gets past

#ifdef COPIES
flat in float whole_; // above 0 for a copy that stays as a whole
#endif

const vec3 RimInk = vec3(0.10, 0.08, 0.20), RimPaper = vec3(1.0, 0.96, 0.86);

// Cuts the hole. Returns the distance to its edge, in widths of its rim.
float CutHole(float open)
{
#ifdef FAR
    return 1.0;
#else
    if (InSight.w * open <= 0.0) return 1.0;
    vec3 way = InSight.xyz + vec3(0.0, 0.2, 0.0) - Eye, here = at - Eye;
    float length_ = length(way), along = dot(here, way) / length_;
    if (along <= 0.0) return 1.0; // on its way back from elsewhere the camera still looks away from him
    // The hole is one circle as seen from the eye, however many things it goes through. It is wider only close to the lens, and it ends
    // before the hero. While nothing solid hides him, it is only as wide as his shoulders, so that things he merely passes stay whole.
    float radius = InSight.w * open * max(along / length_ * mix(0.6, 1.0, Peephole), mix(0.3, 0.4, Peephole));
    vec3 off = here - way * (min(along, length_ - 0.3 - radius) / length_);
    float aside = length(off), facing = dot(side, off) / max(aside * length(side), 1e-4);
    if (dot(side, InSight.xyz - at) > 0.2 * length(side)) return 1.0; // he stands before it, or on it
    if (side.y > 0.95 * length(side) && at.y < InSight.y + 0.45) return 1.0; // he is seen over a counter
#ifndef UNCUT
    if (aside < radius) discard;
#endif
    return (aside - radius) / (0.022 * along * sqrt(max(1.0 - facing * facing, 1e-3)));
#endif
}

// Paving materials may also be used on a wall, or on a deck above the hero from which he drops. There they don't count as floor.
bool IsFloor() { return abs(side.y) >= 0.3 && at.y < InSight.y + 0.6; }

float KeepWayFree(int kind)
{
#ifdef FAR
    return 1.0;
#else
#ifdef COPIES
    if (whole_ > 0.0) return 1.0;
#else
    if (kind < FirstFacade && surface_.w > 0.0) return 1.0; // a small thing, see scene.vert
#endif
    if (kind == Mark || kind >= Water && kind <= Planks && IsFloor()) return 1.0;
    return CutHole(kind >= FirstFacade || kind == Cobble ? Peephole : 1.0);
#endif
}

vec3 Rim(float rim) { return rim < 0.4 ? RimPaper : RimInk; }

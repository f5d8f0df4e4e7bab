// Nothing hides the hero. Small things, copies and Hindrances go as a whole; what is too large for that gets a peephole, inked like a panel.
uniform vec4 InSight;   // what nothing may hide, and how wide the way to it is; a width of 0 hides nothing
uniform float Peephole; // how far it is open in the walls of houses, which the camera mostly gets past

#ifdef COPIES
flat in float whole_; // above 0 for a copy that stays as a whole
#endif

const vec3 RimInk = vec3(0.10, 0.08, 0.20), RimPaper = vec3(1.0, 0.96, 0.86);

// Cuts the hole. Answers how far from its edge this is, in widths of its rim.
float CutHole(float open)
{
#ifdef FAR
    return 1.0;
#else
    if (InSight.w * open <= 0.0) return 1.0;
    vec3 way = InSight.xyz + vec3(0.0, 0.2, 0.0) - Eye, here = at - Eye;
    float length_ = length(way), along = dot(here, way) / length_;
    if (along <= 0.0) return 1.0; // on its way back from elsewhere the camera still looks away from him
    // Seen from the eye it is one circle, however many things it goes through. Only at the lens it is wider, and it ends before the hero.
    // While nothing solid hides him, it keeps to his shoulders: what he only passes stays whole.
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

// What paves a street may also stand as a wall, or lie over the hero as a deck that he drops from.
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

// What stands between the eye and the hero thins out.
uniform vec4 InSight; // what nothing may hide, and how wide the way to it is; a width of 0 hides nothing

#ifdef COPIES
flat in float left_;  // of a thing that thins out as a whole; below 0 it does so bit by bit
#endif

void KeepWayFree()
{
#ifndef FAR
    if (InSight.w <= 0.0) return;
#ifdef COPIES
    if (left_ >= 0.0)
    {
        if (left_ < 1.0) Keep(left_);
        return;
    }
#endif
    vec3 way = InSight.xyz - Eye, here = at - Eye;
    float length_ = length(way);
    float along = dot(here, way) / length_;
    float aside = length(here - way * (along / length_));
    // Wider towards the eye, where a single twig hides a street.
    float room = InSight.w + 0.45 * (length_ - along);
    if (along > 0.0 && along < length_ - 0.6 && aside < room) Keep(smoothstep(0.92, 1.0, aside / room)); // a wide edge of dots looks like a fault
#endif
}

// A wall hides the hero only when its back is turned to him.
void KeepWallFree() { if (dot(InSight.xyz - at, side) < -0.1) KeepWayFree(); }

// What paves a street may also stand as a wall, or lie over the hero as a deck that he drops from.
bool IsFloor() { return abs(side.y) >= 0.3 && at.y < InSight.y + 0.6; }

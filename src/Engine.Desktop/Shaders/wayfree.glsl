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
    if (side.y > 0.9 && at.y < InSight.y - 0.7) return; // paint and steps under his feet
    vec3 way = InSight.xyz - Eye, here = at - Eye;
    float length_ = length(way);
    float along = dot(here, way) / length_;
    float aside = length(here - way * (along / length_));
    // The camera looks past what is built: this is for the moment until it does, and for cloths and signs.
    if (along > 0.0 && along < length_ - 0.6) Keep(smoothstep(0.92, 1.0, aside / (InSight.w * 0.7))); // a wide edge of dots looks like a fault
#endif
}

// What paves a street may also stand as a wall, or lie over the hero as a deck that he drops from.
bool IsFloor() { return abs(side.y) >= 0.3 && at.y < InSight.y + 0.6; }

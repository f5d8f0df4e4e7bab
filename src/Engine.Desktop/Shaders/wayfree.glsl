// What stands between the eye and the hero thins out.
uniform vec4 InSight; // what nothing may hide, and how wide the way to it is; a width of 0 hides nothing

void KeepWayFree()
{
    if (InSight.w <= 0.0) return;
    vec3 way = InSight.xyz - Eye, here = at - Eye;
    float length_ = length(way);
    float along = dot(here, way) / length_;
    float aside = length(here - way * (along / length_));
    // Wider towards the eye, where a single twig hides a street.
    float room = InSight.w + 0.45 * (length_ - along);
    if (along > 0.0 && along < length_ - 0.6 && aside < room) Keep(smoothstep(0.6, 1.0, aside / room));
}

// Who stands between the eye and the hero, or at the lens.
uniform samplerBuffer Table; // see mesh.vert
uniform vec4 InSight;        // what nobody may hide, and a width; 0 hides nothing
flat in int row_;

// Less of whoever stands before the hero, and of a whole body at once: half of one is no sight.
float ShownShare(vec4 body)
{
    float half_ = body.z, height = body.w;
    if (body.y > 0.5) return 1.0; // a hero
    vec3 middle = vec3(texelFetch(Table, row_).w, texelFetch(Table, row_ + 1).w, texelFetch(Table, row_ + 2).w);
#ifndef SKIN
    middle.y += body.x; // it is placed by its foot
#endif
    vec2 way = InSight.xz - Eye.xz;
    float far = length(way);
    if (InSight.w <= 0.0 || half_ <= 0.0 || far < 0.5) return 1.0;
    way /= far;
    vec2 here = middle.xz - Eye.xz;
    float along = dot(here, way), aside = abs(here.x * way.y - here.y * way.x);
    float line = Eye.y + (InSight.y - Eye.y) * along / far;
    if (along > far - 0.6) return 1.0;
    float close = step(2.2, length(here) - half_); // at the lens a stranger is only a dark shape without a head
    if (along < -half_ || abs(line - middle.y) > height * 0.5 + 0.5) return close;
    float room = half_ + 0.35 + 1.0 - clamp(along / far, 0.0, 1.0); // wider towards the eye, where a shoulder hides a fight
    return min(close, step(room, aside)); // half of somebody draws more looks than the hero
}

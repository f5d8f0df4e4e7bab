namespace Engine.Desktop.Drawing;

/// How much light must be worked out for a part of the picture: moving lamps and everything below, only shadows and the like near the eye,
/// or only sun and sky. Open ground near the eye needs the same light as other things there, but covers more of the picture with fewer
/// triangles.
internal enum LightZone
{
    Lamps,
    Ground,
    Near,
    Far,
}

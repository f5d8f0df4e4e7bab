namespace Engine.Desktop.Drawing;

/// How much light has to be worked out for a part of the picture: lamps that go about and all that follows, only shadows and the like near
/// the eye, or nothing but sun and sky. Open ground near the eye has as much as what else is there, but covers more with fewer triangles.
internal enum LightZone
{
    Lamps,
    Ground,
    Near,
    Far,
}

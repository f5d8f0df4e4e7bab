namespace Engine.Desktop.Drawing;

/// What light has to be worked out for: lamps that go about with all that follows, only shadows and the like near the eye, or nothing but sun and sky.
internal enum LightZone
{
    Lamps,
    Near,
    Far,
}

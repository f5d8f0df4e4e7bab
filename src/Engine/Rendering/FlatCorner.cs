using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// A corner of something flat that turns towards whoever looks: a spark, a band, a sign.
[StructLayout(LayoutKind.Sequential)]
public struct FlatCorner
{
    public const int Size = 56;

    public Vector3 Position;

    /// The direction in which the band runs; zero for what stands upright before the eye.
    public Vector3 Along;

    /// Metres from the place to the right and upwards, as seen; a band goes aside by the first alone.
    public Vector2 Aside;
    public Vector2 Uv;
    public Vector4 Color;
}

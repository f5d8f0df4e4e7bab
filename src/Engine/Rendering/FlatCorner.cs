using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// A corner of something flat that turns towards the eye: a spark, a band, a sign.
[StructLayout(LayoutKind.Sequential)]
public struct FlatCorner
{
    public const int Size = 56;

    public Vector3 Position;

    /// The direction of the band; zero for things that face the eye.
    public Vector3 Along;

    /// Metres from the place to the right and upwards, as seen. A band uses only the first.
    public Vector2 Aside;
    public Vector2 Uv;
    public Vector4 Color;
}

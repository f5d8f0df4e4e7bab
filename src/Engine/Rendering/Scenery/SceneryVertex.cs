using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// A corner of scenery in a compact form, because a city has millions.
[StructLayout(LayoutKind.Sequential)]
public struct SceneryVertex
{
    public const int Size = 28;

    public Vector3 Position;
    public uint Normal; // x, y and z in ten bits each; eight are too few for large soft shapes
    public uint Color; // red, green, blue, and the share of the copy's tint
    public Half U;
    public Half V; // on walls this and the one before count window bays and floors; else metres
    public uint Surface; // kind, seed, cell width, cell height

    public static uint PackNormal(Vector3 n)
    {
        n = Vector3.Normalize(n) * 511;
        return ((uint)(int)MathF.Round(n.X) & 1023)
            | ((uint)(int)MathF.Round(n.Y) & 1023) << 10
            | ((uint)(int)MathF.Round(n.Z) & 1023) << 20;
    }
}

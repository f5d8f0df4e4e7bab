using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// A corner of a mesh in the graphics card's format.
[StructLayout(LayoutKind.Sequential)]
internal struct CardVertex
{
    public const int Size = 44;

    public Vector3 Position;
    public uint Normal; // x, y and z in ten bits each
    public Vector2 Uv;
    public Half R;
    public Half G;
    public Half B;
    public Half A;
    public CornerShade Shade;
    public uint Bones;
    public uint Shares;

    public static void Describe()
    {
        Part(0, 3, GlName.Float, 0, 0);
        Part(1, 4, GlName.TenBits, 1, 12);
        Part(2, 4, GlName.Half, 0, 24);
        Part(3, 2, GlName.Float, 0, 16);
        Part(4, 4, GlName.Byte, 1, 32);
        Part(5, 4, GlName.Byte, 0, 36);
        Part(6, 4, GlName.Byte, 1, 40);

        static unsafe void Part(uint slot, int parts, uint type, byte isShare, int at)
        {
            Gl.VertexAttribPointer(slot, parts, type, isShare, Size, at);
            Gl.EnableVertexAttribArray(slot);
        }
    }
}

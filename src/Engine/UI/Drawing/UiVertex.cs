using System.Runtime.InteropServices;

namespace Engine.UI;

/// One corner of a quad of the interface. The meaning of Place, Form and More depends on the kind, which is the first number of Form.
[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public const int Size = 64;

    public Vector2 Position;
    public Vector4 Place;
    public Vector4 Form;
    public Vector4 More;
    public uint Fill;
    public uint Line;
}

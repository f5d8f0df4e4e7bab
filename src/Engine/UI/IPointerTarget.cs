namespace Engine.UI;

/// A component that pointers can act on.
internal interface IPointerTarget
{
    bool Hears(PointerKind kind);
    void Hear(in PointerEvent pointer);
}

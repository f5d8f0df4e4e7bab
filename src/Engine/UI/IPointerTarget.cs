namespace Engine.UI;

/// A component that receives pointer events.
internal interface IPointerTarget
{
    bool Hears(PointerKind kind);
    void Hear(in PointerEvent pointer);
}

using System.Runtime.CompilerServices;

namespace Engine.Scenes;

/// The index of a component in each list of a frame hook.
[InlineArray(3)]
internal struct FrameSlots
{
    private int _first;
}

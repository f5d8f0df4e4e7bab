using System.Runtime.CompilerServices;

namespace Engine.Scenes;

/// Where a component stands in each list of a frame hook.
[InlineArray(3)]
internal struct FrameSlots
{
    private int _first;
}

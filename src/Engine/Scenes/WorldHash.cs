using System.Runtime.InteropServices;

namespace Engine.Scenes;

/// Works out one number from the places and active states of all objects, bit by bit.
internal ref struct WorldHash
{
    private ulong _value;

    public readonly ulong Value => _value;

    public void Add(Scene scene)
    {
        foreach (var root in scene.RootsToChange.Lend())
            Add(root);
    }

    private void Add(Transform at)
    {
        Mix((at.SceneObject.IsActiveInScene ? 1UL : 0) + (ulong)at.ChildCount * 2);
        Mix(at.LocalPosition);
        Mix(at.LocalRotation);
        Mix(at.LocalScale);
        foreach (var component in at.SceneObject.Components)
            Mix(component.IsWorking ? 3UL : 2);
        foreach (var child in at.Children)
            Add(child);
    }

    private void Mix<T>(T value)
        where T : unmanaged
    {
        foreach (var part in MemoryMarshal.Cast<T, uint>(new ReadOnlySpan<T>(in value)))
            _value = (_value ^ part) * 0x9E3779B97F4A7C15 + (_value >> 29);
    }
}

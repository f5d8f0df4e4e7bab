namespace Engine.Navigation;

/// A link from one node of the ground's graph to another, through a gate. The gate's left and right ends are as seen when leaving.
internal readonly record struct Link(ushort To, Vector2 Left, Vector2 Right);

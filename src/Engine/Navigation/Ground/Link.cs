namespace Engine.Navigation;

/// A way from one node of the ground's graph into another: through a gate, whose left end is seen by who goes out.
internal readonly record struct Link(ushort To, Vector2 Left, Vector2 Right);

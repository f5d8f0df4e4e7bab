namespace Engine.Navigation;

/// A kind of ground, by name. A metre over it costs as much as `Cost` metres.
public sealed record GroundArea(string Name, float Cost = 1);

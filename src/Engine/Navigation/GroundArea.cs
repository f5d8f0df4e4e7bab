namespace Engine.Navigation;

/// A metre over ground with this name counts as so many.
public sealed record GroundArea(string Name, float Cost = 1);

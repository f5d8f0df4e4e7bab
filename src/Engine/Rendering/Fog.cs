namespace Engine.Rendering;

/// Tints the horizon, and hides what is farther away than so many metres. Share is how much of it there is, from 0 to 1.
public readonly record struct Fog(Color Color, float End, float Share);

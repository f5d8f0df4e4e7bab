namespace Engine.Rendering;

/// Something solid and upright that nobody sees through, over a convex outline whose
/// corners run clockwise on a map with north up. What stands behind it need not be drawn.
public sealed record SceneryCover(Vector2[] Corners, float Low, float High);

namespace Engine.UI;

/// Quads that one call can draw: with one texture, one material and one mask. The standard material when none is given.
public readonly record struct UiRun(int FirstQuad, int QuadCount, Texture? Texture, Material? Material, UiClip Clip);

namespace Engine.UI;

/// Quads that can be drawn with one call: with one texture, one material and one mask. Without a material the standard one is used.
public readonly record struct UiRun(int FirstQuad, int QuadCount, Texture? Texture, Material? Material, UiClip Clip);

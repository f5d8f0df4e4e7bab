namespace Engine.Rendering;

/// A named number, colour or picture.
public readonly record struct ShaderValue(NameId Name, Vector4 Number, Texture? Texture);

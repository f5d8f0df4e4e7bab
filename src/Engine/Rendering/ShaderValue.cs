namespace Engine.Rendering;

/// One named number, colour or picture.
public readonly record struct ShaderValue(NameId Name, Vector4 Number, Texture? Texture);

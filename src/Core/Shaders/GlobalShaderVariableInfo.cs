namespace Utility;

/// A value of all shaders that missions may set.
public readonly record struct GlobalShaderVariableInfo(string Name, string DisplayName, GlobalShaderVariableType Type);

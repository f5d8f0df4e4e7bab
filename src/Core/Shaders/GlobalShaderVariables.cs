namespace Utility;

/// The values of all shaders that missions may set.
public static class GlobalShaderVariables
{
    /// How much things that hide the hero thin out; at 0 none does.
    public const string DitherEffect = "_GlobalDitherEffect";

    public static IReadOnlyList<GlobalShaderVariableInfo> Available { get; } =
    [new(DitherEffect, "Dither/Dither Effect", GlobalShaderVariableType.Float)];

    public static bool TryGetInfo(string variableName, out GlobalShaderVariableInfo info) =>
        Available.TryGetFirst(variableName, static (name, variable) => variable.Name == name, out info);

    public static GlobalShaderVariableType GetVariableType(string variableName) =>
        TryGetInfo(variableName, out var info) ? info.Type : default;
}

using System.Runtime.CompilerServices;

namespace Korrin.Cheats;

/// Puts a property or a method without parameters on the panel. A property without a setter is only read.
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class CheatOptionAttribute(CheatCategory category, string? label = null, int order = 0, [CallerLineNumber] int line = 0)
    : Attribute
{
    public CheatCategory Category => category;

    /// The name on the panel; when left out, the member's own name.
    public string? Label => label;

    /// The place within the category. Options with the same place keep their order in the code.
    public (int, int) Order => (order, line);

    public double Min { get; init; } = double.NegativeInfinity;
    public double Max { get; init; } = double.PositiveInfinity;

    /// The change of a number for one press; 0: depends on the number's size.
    public double Step { get; init; }

    /// The number can only grow.
    public bool OnlyUp { get; init; }

    /// The method of the same set that returns the choices.
    public string? Choices { get; init; }
}

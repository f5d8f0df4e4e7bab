using System.Runtime.CompilerServices;

namespace Korrin.Cheats;

/// Puts a property or a method without parameters on the panel. A property without a setter is only read.
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class CheatOptionAttribute(CheatCategory category, string? label = null, int order = 0, [CallerLineNumber] int line = 0)
    : Attribute
{
    public CheatCategory Category => category;

    /// The name on the panel; the member's own when left out.
    public string? Label => label;

    /// The place within the category; where it is the same, options stand as in the code.
    public (int, int) Order => (order, line);

    public double Min { get; init; } = double.NegativeInfinity;
    public double Max { get; init; } = double.PositiveInfinity;

    /// What one press changes a number by; 0: as much as its size asks for.
    public double Step { get; init; }

    /// The number can only grow.
    public bool OnlyUp { get; init; }

    /// The method of the same set that tells what there is to choose from.
    public string? Choices { get; init; }
}

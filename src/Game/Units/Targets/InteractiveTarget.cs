namespace Korrin.Units;

/// Marks a unit or a thing that spells can act on.
public sealed class InteractiveTarget : SceneComponent
{
    public bool IsMovable { get; init; } = true;
    public BaseHeroSenseObject? HeroSenseObject { get; init; }
    /// None when it is a thing.
    public AbstractUnit? UnitTarget { get; init; }
    public SceneObject? EnvironmentTarget { get; init; }
}

namespace Korrin.Units.CoreUnit.Interaction;

/// The actions of a unit while nobody talks to it, and those for a talk.
public sealed class UnitInteractionConfiguration : Asset, INamesParts
{
    public IReadOnlyList<IInteractionAction> StartActions { get; init; } = [];
    public IReadOnlyList<IInteractionAction> IdleActions { get; init; } = [];

    public void Initialize(Container container, IUnit unitOwner)
    {
        foreach (var action in IdleActions)
            action.Initialize(container, unitOwner);
        foreach (var action in StartActions)
            action.Initialize(container, unitOwner);
    }
}

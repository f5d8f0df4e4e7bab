namespace Korrin.Units.CoreUnit.Interaction;

/// What a unit does when nobody talks to it, and when somebody does.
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

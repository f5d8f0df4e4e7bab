namespace Korrin.World;

/// A trough: everybody who is at home eats.
public sealed class PetFeedingPoint : SceneComponent
{
    private IPetCollectionService _collection = null!;
    private IInteractableActionFactory _actionFactory = null!;
    private IInteractableConditionFactory _conditionFactory = null!;

    public required IInteractableConditionConfig InteractionCondition { get; init; }
    /// Seconds until they are hungry again.
    public int Rest { get; init; } = 8;

    public void Construct(IPetCollectionService collection, IInteractableActionFactory actionFactory, IInteractableConditionFactory conditionFactory) =>
        (_collection, _actionFactory, _conditionFactory) = (collection, actionFactory, conditionFactory);

    protected override void OnStarted()
    {
        var controller = Get<InteractableController>();
        controller.InitializeActions(_conditionFactory.Build(InteractionCondition, controller),
            [_actionFactory.Build(new InvokeCallbackActionConfig(_ => Feed()), controller), _actionFactory.Build(new DelayActionConfig(Rest * 1000), controller)], null);
    }

    private void Feed()
    {
        foreach (var pet in _collection.Pets.ToList()) _collection.TryCare(pet.InstanceId);
    }
}

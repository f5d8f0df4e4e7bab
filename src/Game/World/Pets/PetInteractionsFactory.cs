/*
 * Puts buttons on a pet's body: a configured set for a mount, or a single one that runs a
 * callback. Both public methods only choose the condition and the actions; Add then finds or
 * creates the body's controller and builds them through the two factories. Without a condition no
 * button is made.
 */
namespace Korrin.World;

/// Creates the interaction buttons of pets.
public sealed class PetInteractionsFactory(IInteractableActionFactory actionFactory, IInteractableConditionFactory conditionFactory)
{
    public void AddMountInteraction(Transform body, PetConfig petConfig, MountInteractionsConfig interactions)
    {
        if (interactions.InteractCondition is not { } condition)
            return;
        // Riding needs the species' own mount, so a riding action is swapped for one with that
        // mount; without an associated mount it stays as configured.
        Add(
            body,
            interactions.TargetOffset,
            condition,
            [
                .. interactions.PetActions.Select(action =>
                    action is RideMountActionConfig && petConfig.AssociatedMount is { } mount ? new RideMountActionConfig(mount) : action
                ),
            ]
        );
    }

    public void AddCallbackInteraction(Transform body, PenInteractionConfig? interaction, Action callback)
    {
        if (interaction?.InteractCondition is not { } condition)
        {
            Log.Warning($"[Pets] Pen interaction condition is not set up in {nameof(PetSetConfiguration)}.");
            return;
        }
        Add(body, interaction.TargetOffset, condition, [new InvokeCallbackActionConfig(_ => callback())]);
    }

    private void Add(
        Transform body,
        Vector3 offset,
        IInteractableConditionConfig condition,
        IReadOnlyList<IInteractableActionConfig> actions
    )
    {
        var controller = body.Find<InteractableController>() ?? body.Add(new InteractableController { TargetOffset = offset });
        // A controller found on the body may still hold earlier actions, so it is reset before the
        // new ones go in.
        controller.Reset();
        controller.InitializeActions(
            conditionFactory.Build(condition, controller),
            [.. actions.Select(action => actionFactory.Build(action, controller))],
            null
        );
    }
}

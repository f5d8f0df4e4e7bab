/*
 * Runs long activities as interaction actions: a dance, cooking at a table and a visit to a shop.
 * The first two build their success and failure actions on construction, wait for the result, and
 * then run the matching set through RunAllAsync. Meanwhile they take control from the player and
 * give it back in a finally block, also after an exception or a cancellation. The shop has no
 * result sets and just waits until the visit is completed.
 */
namespace Korrin.World;

/// Starts a dance, and runs actions for its result.
public sealed record DancingLineMinigameActionConfig : IInteractableActionConfig
{
    public required IDancingLineConfig MinigameConfig { get; init; }
    public IReadOnlyList<IInteractableActionConfig> SuccessActionSet { get; init; } = [];
    public IReadOnlyList<IInteractableActionConfig> FailActionSet { get; init; } = [];
}

public sealed class DancingLineMinigameAction(
    DancingLineMinigameActionConfig config,
    IInteractable target,
    IInteractableActionFactory actionFactory,
    IDancingLineService dancingLineService,
    IRewardSpawner rewardSpawner
) : LastingInteractableAction
{
    private readonly IReadOnlyList<IInteractableAction> _successActions = actionFactory.BuildAll(config.SuccessActionSet, target);
    private readonly IReadOnlyList<IInteractableAction> _failActions = actionFactory.BuildAll(config.FailActionSet, target);

    /// <summary>
    /// Counts only cash granted directly by the configured success actions; other content adds 0.
    /// Grants of 100 and 50 beside an item make 150.
    /// </summary>
    private int Cash =>
        config
            .SuccessActionSet.OfType<ObtainContentActionConfig>()
            .Sum(action => action.Content is ResourceContent { Resource: Cash cash } ? cash.Amount : 0);

    /// Takes the player to the dance and back, however it ends.
    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        // Needs an influencer; null throws here. The player also stays inactive while the result
        // actions run, since these are awaited inside the try.
        influencer!.IsActive = false;
        try
        {
            // The player may quit on the way back to the city: until the cash is paid there, it is promised.
            var promised = 0;
            // The callback notes the amount as it makes the promise; if the service does not call
            // it, promised stays 0.
            var isWon = await dancingLineService.PlayAsync(
                config.MinigameConfig,
                () => rewardSpawner.Promise(promised = Cash),
                cancellationToken
            );
            // The success actions pay the cash themselves, so the promise is withdrawn first, or
            // the amount would count twice. After a cancellation RunAllAsync starts none of them,
            // so the promise stands.
            if (isWon && !cancellationToken.IsCancellationRequested)
                rewardSpawner.TakeBack(promised);
            await (isWon ? _successActions : _failActions).RunAllAsync(interactable, influencer, cancellationToken);
        }
        finally
        {
            if (influencer.IsExist)
                influencer.IsActive = true;
        }
    }
}

/// Starts cooking at a table, and runs actions for its result. Leaving the table counts as a failure.
public sealed record StartPotionMakingActionConfig : IInteractableActionConfig
{
    public required PotionMakingTable Table { get; init; }
    public required RecipeId RecipeId { get; init; }
    public IReadOnlyList<IInteractableActionConfig> SuccessActionSet { get; init; } = [];
    public IReadOnlyList<IInteractableActionConfig> FailActionSet { get; init; } = [];
}

public sealed class StartPotionMakingAction(
    StartPotionMakingActionConfig config,
    IInteractable target,
    IInteractableActionFactory actionFactory,
    IPotionsService potionsService
) : LastingInteractableAction
{
    private readonly IReadOnlyList<IInteractableAction> _successActions = actionFactory.BuildAll(config.SuccessActionSet, target);
    private readonly IReadOnlyList<IInteractableAction> _failActions = actionFactory.BuildAll(config.FailActionSet, target);

    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        // Needs an influencer, too. The input is held in the name of this action, and Release has
        // to pass the same object.
        influencer!.Input.Hold(this);
        var before = influencer.Body.Transform.Place;
        if (config.Table.Cook is { } cook)
            Put(influencer, cook.Place);
        PotionMakingResult result;
        try
        {
            result = await potionsService.UseTableAsync(config.Table, config.RecipeId, cancellationToken);
        }
        finally
        {
            if (influencer.IsExist)
                Put(influencer, before); // otherwise the table would stand between the hero and the camera
            influencer.Input.Release(this);
        }
        // Canceled runs neither set; any response other than Success and Canceled runs the failure
        // actions. By now the hero is back in place with the input released, whereas the dance
        // gives control back only after its result actions.
        if (result.Response == PotionMakingResponse.Canceled)
            return;
        await (result.Response == PotionMakingResponse.Success ? _successActions : _failActions).RunAllAsync(
            interactable,
            influencer,
            cancellationToken
        );
    }

    /// <summary>
    /// The body gets its place first, because the animator is then moved to wherever the body is.
    /// </summary>
    private static void Put(IUnit cook, Place place)
    {
        cook.Body.Transform.Place = place;
        cook.Body.MoveAnimatorToBody();
    }
}

/// Shows the goods of a shop counter.
public sealed record StartEquipmentShopInteractionActionConfig : IInteractableActionConfig
{
    public required AbstractEquipmentShopInteractionController InteractionController { get; init; }

    /// The first item on display; null leaves the choice to the shop.
    public EquipmentId? SelectedItemId { get; init; }
}

public sealed class StartEquipmentShopInteractionAction(StartEquipmentShopInteractionActionConfig config) : LastingInteractableAction
{
    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        await config.InteractionController.StartInteractionAsync(config.SelectedItemId, cancellationToken);
        // Without this second wait the action would finish as soon as the shop has started, not
        // when the visit ends.
        await config.InteractionController.WaitForInteractionCompletedAsync(cancellationToken);
    }
}

internal static class InteractableActionExtensions
{
    public static IReadOnlyList<IInteractableAction> BuildAll(
        this IInteractableActionFactory actionFactory,
        IReadOnlyList<IInteractableActionConfig> actions,
        IInteractable target
    ) => [.. actions.Select(action => actionFactory.Build(action, target))];

    /// Runs the actions one after the other until a cancellation. What they leave behind, such as an enemy, stays.
    public static async Task RunAllAsync(
        this IReadOnlyList<IInteractableAction> actions,
        IInteractable interactable,
        IUnit? influencer,
        CancellationToken cancellationToken
    )
    {
        // The token is checked before each action: if it is cancelled during the second of three,
        // the third does not start, and the method returns normally unless the second throws. An
        // exception also ends the run and reaches the caller.
        foreach (var action in actions)
        {
            if (cancellationToken.IsCancellationRequested)
                return;
            await action.InvokeAsync(interactable, influencer, cancellationToken);
        }
    }
}

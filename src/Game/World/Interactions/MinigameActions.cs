namespace Korrin.World;

/// A dance, and what comes of it.
public sealed record DancingLineMinigameActionConfig : IInteractableActionConfig
{
    public required IDancingLineConfig MinigameConfig { get; init; }
    public IReadOnlyList<IInteractableActionConfig> SuccessActionSet { get; init; } = [];
    public IReadOnlyList<IInteractableActionConfig> FailActionSet { get; init; } = [];
}

public sealed class DancingLineMinigameAction(DancingLineMinigameActionConfig config, IInteractableActionFactory actionFactory, IDancingLineService dancingLineService) : LastingInteractableAction
{
    /// Whoever dances is away from the city until all is over, however it ends.
    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        influencer!.IsActive = false;
        try
        {
            var isWon = await dancingLineService.PlayAsync(config.MinigameConfig, cancellationToken);
            foreach (var next in isWon ? config.SuccessActionSet : config.FailActionSet)
            {
                if (cancellationToken.IsCancellationRequested) return;
                using var action = actionFactory.Build(next, interactable);
                await action.InvokeAsync(interactable, influencer, cancellationToken);
            }
        }
        finally
        {
            if (influencer.IsExist) influencer.IsActive = true;
        }
    }
}

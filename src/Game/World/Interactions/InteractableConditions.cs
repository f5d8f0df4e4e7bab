using R3;

namespace Korrin.World;

/// The player is near, alive and free.
public record DistanceInteractableConditionConfig : IInteractableConditionConfig
{
    public float DetectPlayerRadius { get; init; } = 2;
    public required IInteractableTriggerMethodConfig InteractableMethodConfig { get; init; }
    /// None: always.
    public IConditionConfig? Condition { get; init; }
}

public sealed record QuestGiverInteractableConditionConfig : DistanceInteractableConditionConfig;
public sealed record ConditionalInteractableConditionConfig : DistanceInteractableConditionConfig;

public sealed class InteractableConditionFactory(IInteractableTriggerMethodFactory triggerMethodFactory, IPlayerProvider playerProvider, IConditionFactory conditionFactory)
    : IInteractableConditionFactory
{
    public IInteractableCondition Build(IInteractableConditionConfig config, IInteractable interactable) => config is DistanceInteractableConditionConfig distance
        ? new DistanceInteractableCondition(triggerMethodFactory.Build(distance.InteractableMethodConfig, interactable),
            new PlayerDetector(interactable.Target, distance.DetectPlayerRadius, playerProvider), distance.Condition is { } condition ? conditionFactory.Create(condition) : null)
        : throw new ArgumentOutOfRangeException(nameof(config));
}

public sealed class DistanceInteractableCondition(IInteractableTriggerMethod triggerMethod, IPlayerDetector detector, ICondition? condition) : IInteractableCondition
{
    private IDisposable? _progressListener;
    private IUnit? _player;

    public event Action<bool>? OnAvailabilityChanged;

    public bool IsReadyForInteraction { get; private set; }

    public void Initialize()
    {
        detector.OnPlayerEnter += Enter;
        detector.OnPlayerExit += Leave;
        condition?.OnChangeState += Hear;
        detector.Activate();
        _progressListener = triggerMethod.IsInteractionInProgress.Subscribe(_ => Update());
    }

    public void Dispose()
    {
        _progressListener?.Dispose();
        detector.OnPlayerEnter -= Enter;
        detector.OnPlayerExit -= Leave;
        detector.Deactivate();
        condition?.OnChangeState -= Hear;
        condition?.Dispose();
        Forget();
    }

    private void Enter(IUnit player)
    {
        _player = player;
        player.OnSetActiveState += Hear;
        player.Body.OnUnitDestroyed += Leave;
        player.State.Attributes.OnAttributesChanged += Update;
        Update();
    }

    private void Leave(IUnit _) => Forget();

    private void Forget()
    {
        if (_player is { } player)
        {
            player.OnSetActiveState -= Hear;
            player.Body.OnUnitDestroyed -= Leave;
            player.State.Attributes.OnAttributesChanged -= Update;
        }
        _player = null;
        Update();
    }

    private void Hear(bool _) => Update();

    private void Update()
    {
        var isReady = _player is { IsActive: true, State.IsDead: false } && !triggerMethod.IsInteractionInProgress.CurrentValue && condition is null or { IsPassed: true };
        if (isReady == IsReadyForInteraction) return;
        IsReadyForInteraction = isReady;
        triggerMethod.SetIsReady(isReady);
        OnAvailabilityChanged?.Invoke(isReady);
    }
}

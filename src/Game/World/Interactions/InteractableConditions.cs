/*
 * Decides when an interactable can be used and tells its trigger method, its sign and its
 * subscribers. The factory turns a configuration into a condition, and several settings follow
 * from whether there is a button. After Initialize, events from the detector, the player, the
 * extra condition and the trigger method all lead to Update, which works out the whole state again
 * from current values. Dispose detaches the handlers and forgets the player through that same
 * Update.
 */
using R3;

namespace Korrin.World;

/// The player is near the interactable, alive and able to act. Interactions with a button wait for the end of a fight; those that start by themselves do
/// not.
public sealed record DistanceInteractableConditionConfig : IInteractableConditionConfig
{
    public float DetectPlayerRadius { get; init; } = 2;

    /// Whether interactions that start by themselves also wait for the end of a fight.
    public bool WaitsForPeace { get; init; }
    public required IInteractableTriggerMethodConfig InteractableMethodConfig { get; init; }

    /// An additional condition; null for none.
    public IConditionConfig? Condition { get; init; }
}

public sealed class InteractableConditionFactory(
    IInteractableTriggerMethodFactory triggerMethodFactory,
    IPlayerProvider playerProvider,
    IConditionFactory conditionFactory,
    IInteractableObjectIndicatorsService indicatorsService
) : IInteractableConditionFactory
{
    /// Metres from one floor to the next, or to the roof of a stall: from there nothing below can be used.
    private const float Storey = 2.4f;

    /// <summary>
    /// Throws for any other kind of configuration. Detection is centred on the component's own
    /// Transform where there is one, so a target override on the controller does not move it. With
    /// a button, the height is the smaller of radius and Storey: a radius of 2 gives 2, a radius of
    /// 5 gives 2.4.
    /// </summary>
    public IInteractableCondition Build(IInteractableConditionConfig config, IInteractable interactable) =>
        config is DistanceInteractableConditionConfig distance
            ? new DistanceInteractableCondition(
                triggerMethodFactory.Build(distance.InteractableMethodConfig, interactable),
                new PlayerDetector(
                    (interactable as SceneComponent)?.Transform ?? interactable.Target,
                    distance.DetectPlayerRadius,
                    playerProvider
                )
                {
                    Height = HasButton(distance) ? MathF.Min(distance.DetectPlayerRadius, Storey) : null,
                },
                distance.Condition is { } condition ? conditionFactory.Create(condition) : null,
                HasButton(distance) ? new(interactable, indicatorsService) : null,
                HasButton(distance) || distance.WaitsForPeace
            )
            : throw new ArgumentOutOfRangeException(nameof(config));

    /// <summary>
    /// A button brings the height limit, the sign and the wait for peace together, so WaitsForPeace
    /// matters only without one.
    /// </summary>
    private static bool HasButton(DistanceInteractableConditionConfig config) =>
        config.InteractableMethodConfig is LabelButtonInteractableTriggerMethodConfig or PaymentInteractableTriggerMethodConfig;
}

public sealed class DistanceInteractableCondition(
    IInteractableTriggerMethod triggerMethod,
    IPlayerDetector detector,
    ICondition? condition,
    InteractableSign? buttonSign = null,
    bool waitsForPeace = false
) : IInteractableCondition
{
    private IDisposable? _progressListener;
    private IUnit? _player;

    public event Action<bool>? OnAvailabilityChanged;

    public bool IsOffered { get; private set; }
    public bool IsReadyForInteraction { get; private set; }

    public void Initialize()
    {
        // The handlers are attached before the detector is activated, so that an entry reported at
        // once is not missed.
        detector.OnPlayerEnter += Enter;
        detector.OnPlayerExit += Leave;
        condition?.OnChangeState += Hear;
        detector.Activate();
        // Subscribing delivers the current value immediately, which makes the first Update run
        // here.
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
        // Forget runs Update, which can show the bubble again, so the sign is disposed after it.
        Forget();
        buttonSign?.Dispose();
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
        IsOffered = !triggerMethod.IsInteractionInProgress.CurrentValue && condition is null or { IsPassed: true };
        IsReadyForInteraction =
            IsOffered
            && _player is { IsActive: true, State.IsDead: false } player
            && !player.HasAttribute(UnitAttributesUtility.Talking)
            && !(waitsForPeace && player.State.InBattle.CurrentValue);
        // During a cinematic the sign is told "not ready" even if IsReadyForInteraction is true.
        // Without a player the comparison gives false too, because null does not equal false.
        buttonSign?.Show(
            IsOffered,
            isReady: IsReadyForInteraction && _player?.HasAttribute(UnitAttributesUtility.CinematicPlaying) == false,
            isInUse: _player is not null && triggerMethod.IsInteractionInProgress.CurrentValue
        );
        triggerMethod.SetIsReady(IsReadyForInteraction);
        // Raised on each Update, even when nothing has changed. It reads the property again, so
        // subscribers get the latest value if SetIsReady has led to a nested Update.
        OnAvailabilityChanged?.Invoke(IsReadyForInteraction);
    }
}

using Korrin.Missions;
using Korrin.UI;

namespace Korrin.World.InteractableEnvironment;

public sealed class DisableInteractionUnitAction : WorldStep
{
    protected override void Do()
    {
        if (Owner is not { } owner)
            return;
        owner.Body.Transform.SceneObject.IsActive = false;
        // The hidden unit must no longer be a target.
        if (owner.EnemyController is { } enemy)
            Service<IActiveEnemyProvider>().DisableEnemy(enemy);
    }
}

public sealed class EnableObjectAction : WorldStep
{
    public required SceneObject TargetObject { get; init; }

    protected override void Do() => TargetObject.IsActive = true;
}

public sealed class DisableObjectAction : WorldStep
{
    public required SceneObject TargetObject { get; init; }

    protected override void Do() => TargetObject.IsActive = false;
}

public sealed class SetActiveEnvironmentAction : WorldStep
{
    public bool IsActive { get; init; }
    public IReadOnlyList<SceneObject> Environments { get; init; } = [];

    protected override void Do()
    {
        foreach (var thing in Environments)
            thing.IsActive = IsActive;
    }
}

public sealed class SpawnEffectAction : WorldStep
{
    public required SceneObject ParentObject { get; init; }
    public required EffectId EffectId { get; init; }

    protected override void Do() => Service<EffectsPoolsManger>().ShowAt(EffectId, ParentObject.Transform.Position);
}

/// Sets an animator's trigger after a random delay.
public sealed class SetAnimatorTriggerWithDelayAction : WorldStep
{
    public required Animator Animator { get; init; }
    public required string TriggerName { get; init; }
    public Interval DelayRangeInSeconds { get; init; } = new(5, 8);

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        await Wait.Seconds(RandomServiceProvider.GetDefault().Range(DelayRangeInSeconds.Min, DelayRangeInSeconds.Max))
            .With(cancellationToken);
        Animator.Fire(TriggerName);
    }
}

public sealed class PlayInteractiveAnimationAction : WorldStep
{
    public required InteractiveProp Interactive { get; init; }

    protected override void Do() => Interactive.Toggle();
}

public sealed class SceneEventAction : WorldStep
{
    public DesignerActions Event { get; init; } = new();

    protected override void Do() => Event.Run();
}

/// Waits for a random time within the interval.
public sealed class WaitAction : NonInitializedAction
{
    public required Interval DurationInSeconds { get; init; }

    public override async Task Invoke(CancellationToken cancellationToken) =>
        await Wait.Seconds(RandomServiceProvider.GetDefault().Range(DurationInSeconds.Min, DurationInSeconds.Max)).With(cancellationToken);
}

/// Darkens the whole screen, or shows it again.
public sealed class SetActiveFadeScreenAction : WorldStep, ITakes
{
    public bool Show { get; init; }
    public float Duration { get; init; }

    public Takeable What => Takeable.Light;
    public bool Returns => !Show;

    public void Revert() => Service<IFadePopupService>().HideAsync(Duration).Forget();

    public override Task Invoke(CancellationToken cancellationToken) => Service<IFadePopupService>().SetActiveAsync(Show, Duration);
}

/// Shows or hides the windows of play.
public sealed class SetActiveUi : WorldStep, ITakes
{
    public bool ActivateUI { get; init; }

    /// Whether speech bubbles are hidden, too.
    public bool IsQuiet { get; init; }

    public Takeable What => Takeable.Windows;
    public bool Returns => ActivateUI;

    public void Revert() => SetActive(true);

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        SetActive(ActivateUI);
        await Wait.Frame.With(cancellationToken);
    }

    private void SetActive(bool isActive)
    {
        var windows = Service<IWindowProvider>();
        MissionScreensUtility.SetActive(windows, isActive);
        windows.GetPopup<HintsPopupViewModel>(asSingle: true).IsWorldQuiet = IsQuiet && !isActive;
    }
}

public sealed class ShowConversationAction : WorldStep
{
    public required ConversationId BaseConversationId { get; init; }

    /// The conversation while a mission is accepted.
    public ConversationId? HasAcceptedMissionConversationId { get; init; }

    /// The speaker; null for the owner of the interaction.
    public Transform? Speaker { get; init; }

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        var speaker = Speaker ?? (Owner ?? Player).Body.Transform;
        var player = Player;
        player.Input.Hold(this); // otherwise a player who still pushes the stick would run out of the talk
        try
        {
            if (!await Service<IConversationService>().ShowConversation(HasAcceptedMissionConversationId ?? BaseConversationId, speaker))
                throw new OperationCanceledException("The conversation was broken off.");
        }
        finally
        {
            player.Input.Release(this);
        }
    }
}

public sealed class HideBubbleIndicatorAction : WorldStep
{
    public required InteractableObject InteractableObject { get; init; }

    protected override void Do() => Service<IInteractableObjectIndicatorsService>().DestroyBubbleIndicator(InteractableObject);
}

/// Fires the signal that this thing was used.
public sealed class SendInteractionWithObjectSignalAction : WorldStep
{
    public required InteractableObject InteractableObject { get; init; }

    protected override void Do() => Service<ISignalObserver>().Fire(new InteractionWithObjectSignal(InteractableObject));
}

/// Lets the player draw a shape. The interaction continues with or without a result.
public sealed class TraceShapeAction : WorldStep
{
    public required ShapeId Shape { get; init; }

    public override Task Invoke(CancellationToken cancellationToken) =>
        Service<IShapeTracerService>().WaitUntilShapeTracedAsync(new(Shape), cancellationToken);
}

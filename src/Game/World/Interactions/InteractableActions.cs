using Korrin.UI;

namespace Korrin.World;

/// Finds the class of an action by its configuration's type.
public sealed class InteractableActionFactory(Container container) : IInteractableActionFactory
{
    public IInteractableAction Build(IInteractableActionConfig cfg, IInteractable target) =>
        Kinds<IInteractableAction>.TryGet(cfg, out var type)
            ? (IInteractableAction)container.Make(type, cfg, target)
            : throw new ArgumentOutOfRangeException(nameof(cfg), $"No interaction takes a {cfg?.GetType().Name}.");
}

/// The base of actions that finish synchronously.
public abstract class InstantInteractableAction : IInteractableAction
{
    public Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        Invoke(interactable, influencer);
        return Task.CompletedTask;
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);

    protected abstract void Invoke(IInteractable interactable, IUnit? influencer);
}

/// The base of actions that take time.
public abstract class LastingInteractableAction : IInteractableAction
{
    public abstract Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken);

    public virtual void Dispose() => GC.SuppressFinalize(this);
}

/// Waits. If the interaction is cancelled meanwhile, it ends here; after a skippable delay the next steps still run, such as a reward. One
/// that outlasts a restart keeps the thing from being used again too soon, whatever the player does.
public sealed record DelayActionConfig(int DelayMs, bool IsSkippable = false, bool OutlastsRestart = false) : IInteractableActionConfig;

public sealed class DelayAction(DelayActionConfig config) : LastingInteractableAction
{
    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        var end = config.OutlastsRestart ? CancellationToken.None : cancellationToken;
        if (!await Wait.Seconds(config.DelayMs / 1000f).Unless(end) && !config.IsSkippable)
            throw new OperationCanceledException(cancellationToken);
    }
}

/// Waits for a player who has begun something else since the interaction, such as a knot. For one who has gone elsewhere meanwhile, or was
/// defeated, the interaction is over.
public sealed record AwaitFreeHandsActionConfig : IInteractableActionConfig;

public sealed class AwaitFreeHandsAction : LastingInteractableAction
{
    private const float Reach = 25; // metres

    private readonly IHeroHands _hands;
    private readonly IPlayerProvider _players;

    public AwaitFreeHandsAction(AwaitFreeHandsActionConfig _, IHeroHands hands, IPlayerProvider players) =>
        (_hands, _players) = (hands, players);

    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        await Wait.Until(() => _hands.AreFree || HasGone()).With(cancellationToken);
        if (HasGone())
            throw new OperationCanceledException("The player has gone.");

        bool HasGone() =>
            _players.Unit is not { State.IsDead: false } hero || Vector3.Distance(hero.Body.Position, interactable.Target.Position) > Reach;
    }
}

/// Calls a delegate, for interactions that are set up in code.
public sealed record InvokeCallbackActionConfig(Action<IUnit?> Action) : IInteractableActionConfig;

public sealed class InvokeCallbackAction(InvokeCallbackActionConfig config) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) => config.Action(influencer);
}

public sealed record SceneEventActionConfig(DesignerActions Actions) : IInteractableActionConfig;

public sealed class SceneEventAction(SceneEventActionConfig config) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) => config.Actions.Run();
}

public sealed record ConditionalSceneEventActionConfig(
    IConditionConfig Conditions,
    DesignerActions SuccessActions,
    DesignerActions FailActions
) : IInteractableActionConfig;

public sealed class ConditionalSceneEventAction(ConditionalSceneEventActionConfig config, IConditionFactory conditionFactory)
    : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) =>
        (conditionFactory.IsPassed(config.Conditions) ? config.SuccessActions : config.FailActions).Run();
}

public sealed record PlayParticleSystemActionConfig(ParticleEffect ParticleSystem) : IInteractableActionConfig;

public sealed class PlayParticleSystemAction(PlayParticleSystemActionConfig config) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) => config.ParticleSystem.Play();
}

public sealed record StopParticleSystemActionConfig(ParticleEffect ParticleSystem) : IInteractableActionConfig;

public sealed class StopParticleSystemAction(StopParticleSystemActionConfig config) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) => config.ParticleSystem.Stop();
}

/// Starts a chain of missions that is waiting for this interaction.
public sealed record TriggerMissionChainActionConfig(MissionChainId ChainId) : IInteractableActionConfig
{
    /// The remark to players who have another side mission, which must be over first. Null for none.
    public LocalizationId? Busy { get; init; }
}

public sealed class TriggerMissionChainAction(
    TriggerMissionChainActionConfig config,
    ITriggerService triggerService,
    IGameplayActivityProvider activities,
    IUiHintService hints
) : InstantInteractableAction
{
    private const float RemarkSeconds = 3.5f;
    private static readonly Vector3 RemarkOffset = new(0, 2.2f, 0);

    protected override void Invoke(IInteractable interactable, IUnit? influencer)
    {
        if (config.Busy is { } busy && activities.GetIsRunningState(GameplayActivityType.SideQuests).CurrentValue)
            hints.ShowBubbleMessage(interactable.Target, busy, RemarkSeconds, RemarkOffset);
        else
            triggerService.Trigger(config.ChainId);
    }
}

/// Gives content to the player. Unique content is given only once.
public sealed record ObtainContentActionConfig(IContent Content) : IInteractableActionConfig;

public sealed class ObtainContentAction(
    ObtainContentActionConfig config,
    IContentService contentService,
    IContentClaimController contentClaimController
) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer)
    {
        if (contentService.IsOwned(config.Content))
            return;
        contentService.ApplyContent(config.Content, new("Interaction", ""));
        contentClaimController.ClaimContent(config.Content);
    }
}

public sealed record ObtainContentSetActionConfig(IReadOnlyList<IContent> ContentSet) : IInteractableActionConfig;

public sealed class ObtainContentSetAction(ObtainContentSetActionConfig config, IContentService contentService) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) => contentService.ApplyContent(config.ContentSet);
}

public sealed record UnitAttributesActionConfig(IReadOnlyList<UnitAttribute> Attributes, bool Remove = false) : IInteractableActionConfig;

public sealed class UnitAttributesAction(UnitAttributesActionConfig config) : InstantInteractableAction, ITakes
{
    private IUnit? _changed;

    public Takeable What => Takeable.Attributes;
    public bool Returns => config.Remove;

    public void Revert() => _changed?.State.Attributes.TryRemove(config.Attributes);

    protected override void Invoke(IInteractable interactable, IUnit? influencer)
    {
        if (config.Remove)
            influencer!.State.Attributes.TryRemove(config.Attributes);
        else
            (_changed = influencer!).State.Attributes.TryApply(config.Attributes);
    }
}

/// Adds a passive skill to the unit that interacts.
public sealed record AddPassiveSkillActionConfig(PassiveSkillModel Skill) : IInteractableActionConfig;

public sealed class AddPassiveSkillAction(AddPassiveSkillActionConfig config) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) =>
        influencer!.CombatManager.PassiveSkills?.Add(config.Skill);
}

public sealed record RestoreSquadHealthActionConfig : IInteractableActionConfig;

public sealed class RestoreSquadHealthAction : InstantInteractableAction
{
    private readonly IHeroesSquadService _squad;

    public RestoreSquadHealthAction(RestoreSquadHealthActionConfig _, IHeroesSquadService squad) => _squad = squad;

    protected override void Invoke(IInteractable interactable, IUnit? influencer) => _squad.RestoreSquadHealth();
}

public sealed record RideMountActionConfig(MountId MountId) : IInteractableActionConfig;

public sealed class RideMountAction(RideMountActionConfig config, IUiNotificationService notifications) : LastingInteractableAction
{
    /// Seconds.
    private const float Dismounting = 0.1f;
    private const float Mounting = 0.3f;
    private const float ReadingTime = 2;
    private const float LongestLanding = 3;
    private const string NeedsWizard = "pet/NeedsWizard";

    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        await Land(influencer!, cancellationToken);
        if (influencer!.State.SelectedMount is { } old && old != config.MountId)
        {
            influencer.State.SetSelectedMount(null);
            await Wait.Seconds(Dismounting).With(cancellationToken);
        }
        influencer.State.SetSelectedMount(config.MountId);
        await Wait.Seconds(Mounting).With(cancellationToken);
        if (influencer is not { IsExist: true, State.Mount: null })
            return;
        influencer.State.SetSelectedMount(null);
        await notifications.ShowNotificationAsync(NeedsWizard, cancellationToken, ReadingTime);
    }

    /// A hovering rider has to land first, because a mount can be used only from the ground.
    private static async Task Land(IUnit rider, CancellationToken cancellationToken)
    {
        if (!rider.State.FloatInAir)
            return;
        rider.State.Attributes.TryApply(UnitAttributesUtility.FlightDisabled);
        try
        {
            for (var time = 0f; time < LongestLanding && rider is { IsExist: true, State.IsOnGround: false }; time += Clock.Delta)
                await Wait.Frame.With(cancellationToken);
        }
        finally
        {
            if (rider.IsExist)
                rider.State.Attributes.TryRemove(UnitAttributesUtility.FlightDisabled);
        }
        await Wait.Seconds(Mounting).With(cancellationToken);
    }
}

/// Shows a message on the screen.
public sealed record GlobalNotificationInteractableActionConfig(LocalizationId Message, float VisibilityDuration = 2)
    : IInteractableActionConfig;

public sealed class GlobalNotificationInteractableAction(
    GlobalNotificationInteractableActionConfig config,
    IUiNotificationService notifications
) : LastingInteractableAction
{
    public override Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken) =>
        notifications.ShowNotificationAsync(config.Message.ToString()!, cancellationToken, config.VisibilityDuration);
}

/// Shows a speech bubble over the interactable.
public sealed record ShowBubbleMessageActionConfig(LocalizationId MessageId, float Duration = 1, bool IgnoreDuration = false)
    : IInteractableActionConfig
{
    public Vector3 Offset { get; init; } = Vector3.Up * 3;

    /// Shows the bubble over the influencer instead of the interactable.
    public bool ShowOnInfluencer { get; init; }
}

public sealed class ShowBubbleMessageAction(ShowBubbleMessageActionConfig config, IUiHintService hints) : LastingInteractableAction
{
    public override Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        var speaker = config.ShowOnInfluencer ? influencer!.Body.Transform : interactable.Target;
        if (!config.IgnoreDuration)
            return hints.ShowBubbleMessageAsync(speaker, config.MessageId, config.Duration, config.Offset);
        // Does not wait, and the bubble stays when the player leaves.
        hints.ShowBubbleMessage(speaker, config.MessageId, config.Duration, config.Offset);
        return Task.CompletedTask;
    }
}

public sealed record SetActiveFadeScreenActionConfig(bool Show, float Duration = 0) : IInteractableActionConfig;

public sealed class SetActiveFadeScreenAction(SetActiveFadeScreenActionConfig config, IFadePopupService fade)
    : LastingInteractableAction,
        ITakes
{
    public Takeable What => Takeable.Light;
    public bool Returns => !config.Show;

    public void Revert() => fade.HideAsync().Forget();

    public override Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken) =>
        fade.SetActiveAsync(config.Show, config.Duration);
}

/// Turns the interactable to the influencer.
public sealed record TurnToInfluencerActionConfig(float Duration = 0.4f) : IInteractableActionConfig;

public sealed class TurnToInfluencerAction(TurnToInfluencerActionConfig config) : LastingInteractableAction
{
    public override Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken) =>
        interactable.Target.TurnToAsync(influencer!.Body.Position, config.Duration, cancellationToken);
}

/// Turns the camera to the interactable if it is more than this many degrees from the middle of the picture. Repeated uses do not turn the
/// camera again, because the player may be looking at the effect.
public sealed record LookAtTargetActionConfig(float From = 45) : IInteractableActionConfig;

public sealed class LookAtTargetAction(LookAtTargetActionConfig config, ICameraManager cameras) : InstantInteractableAction
{
    /// Seconds without a use after which the camera turns again.
    private const float Anew = 60;

    private double _used = double.NegativeInfinity;

    protected override void Invoke(IInteractable interactable, IUnit? influencer)
    {
        var isKnown = Clock.Now - _used < Anew;
        _used = Clock.Now;
        if (isKnown)
            return;
        var way = (interactable.Target.Position - influencer!.Body.Position).Flat;
        if (cameras.PlayerCamera is { } camera && MathF.Abs(float.AngleBetween(camera.AxisRotations.X, way.Heading)) > config.From)
            camera.SetLookDirection(way, isForce: false);
    }
}

public sealed record InstantPlayerTeleportActionConfig(PositionConfig TeleportPosition) : IInteractableActionConfig;

public sealed class InstantPlayerTeleportAction(InstantPlayerTeleportActionConfig config, IPlayerRepositioningService repositioning)
    : LastingInteractableAction
{
    public override Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken) =>
        repositioning.MoveToPositionAsync(config.TeleportPosition.InWorld(), alignCamera: true);
}

/// Plays an animation of the interactable or of the influencer. `From` is the influencer's distance in metres, for animations that need a
/// certain one.
public sealed record PlayAnimationActionConfig(
    AnimatorTriggerInfo Animation,
    bool SkipDuration = false,
    bool PlayOnInfluencer = false,
    float? From = null
) : IInteractableActionConfig;

public sealed class PlayAnimationAction(PlayAnimationActionConfig config) : LastingInteractableAction
{
    /// Seconds in which the influencer turns to the thing.
    private const float Turn = 0.2f;

    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        if (!config.PlayOnInfluencer)
        {
            await Finish(
                interactable.Target.Find<Animator>(In.Children)?.Fire(config.Animation.ParameterName, config.Animation.ParameterValue) ?? 0
            );
            return;
        }
        influencer!.Input.Hold(this);
        try
        {
            if (config.From is { } metres)
            {
                influencer.Movement.StopMove();
                Tween.Move(influencer.Body.Transform, interactable.Target.Position + interactable.Target.Forward * metres, Turn);
                await Wait.Seconds(Turn).With(cancellationToken);
            }
            influencer.Body.Transform.TurnToAsync(interactable.Target.Position, Turn, cancellationToken).Forget();
            await Finish(influencer.Animator.SetTrigger(config.Animation));
        }
        finally
        {
            influencer.Input.Release(this);
        }

        Task Finish(float seconds) => config.SkipDuration ? Task.CompletedTask : Wait.Seconds(seconds).With(cancellationToken).AsTask();
    }
}

/// Gives an item to the influencer, or takes it away.
public sealed record EquipWorldItemActionConfig(WorldCollectableItemId ItemId, bool Unequip = false) : IInteractableActionConfig;

public sealed class EquipWorldItemAction(EquipWorldItemActionConfig config, IWorldCollectablesEquipService equipService)
    : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer)
    {
        if (config.Unequip)
            equipService.UnequipFromUnit(influencer!, config.ItemId, WorldCollectableState.Default);
        else
            equipService.EquipOnUnit(influencer!, config.ItemId);
    }
}

public sealed record ShowConversationActionConfig(ConversationId BaseConversationId) : IInteractableActionConfig
{
    /// A thing that the influencer holds up meanwhile. Its template knows its place in the hand.
    public SceneObject? Holds { get; init; }
}

public sealed class ShowConversationAction(ShowConversationActionConfig config, IConversationService conversations)
    : LastingInteractableAction
{
    /// The influencer can't move during the talk.
    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        influencer?.Input.Hold(this);
        using var held = config.Holds is { } thing && influencer is not null ? TalkManners.Show(influencer, thing) : null;
        try
        {
            if (!await conversations.ShowConversation(config.BaseConversationId, interactable.Target))
                throw new OperationCanceledException("The conversation was broken off.");
        }
        finally
        {
            influencer?.Input.Release(this);
        }
    }
}

public sealed record ShapeTraceActionConfig(ShapeId ShapeId) : IInteractableActionConfig;

public sealed class ShapeTraceAction(ShapeTraceActionConfig config, IShapeTracerService shapeTracerService) : LastingInteractableAction
{
    /// Attributes of busy units, such as one with both hands on a rope: enemies leave them alone, even those who were about to attack.
    private static readonly UnitAttribute[] Busy = [UnitAttributesUtility.CinematicPlaying, UnitAttributesUtility.Invulnerable];

    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        influencer?.State.Attributes.Hold(this, Busy);
        influencer?.Input.Hold(this); // otherwise the right stick would turn the camera behind the drawing
        try
        {
            var response = await shapeTracerService.WaitUntilShapeTracedAsync(new(config.ShapeId), cancellationToken);
            if (response.Result == ShapeTraceResult.Cancelled)
                throw new OperationCanceledException("The player has left the shape.");
        }
        finally
        {
            influencer?.Input.Release(this);
            influencer?.State.Attributes.Release(this);
        }
    }
}

public static class InteractableBindingUtility
{
    public static void BindInteractableService(Container container)
    {
        container.Bind<TriggerService>();
        container.Bind<RenderVolumeProvider>();
        container.Bind<TeleportPlayerService>();
        container.Bind<TargetPositionValidator>();
        container.Bind<InteractableActionFactory>();
        container.Bind<InteractableTriggerMethodFactory>();
        container.Bind<InteractableConditionFactory>();
        container.Bind<InteractableObjectsService>();
        container.Bind<InteractableObjectIndicatorsService>();
    }
}

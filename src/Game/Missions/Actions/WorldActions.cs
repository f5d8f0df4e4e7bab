/*
 * Runs single steps of a mission, such as messages, teleports, camera shakes and gifts. Each
 * config record carries the settings and a display name, and the action after it gets the config
 * and its services through the constructor. Steps that can take time implement IMissionAction and
 * return a task, which ends with the work or at once if nobody is to wait. The others derive from
 * MissionAction, the last class here, which calls their Invoke and returns a completed task.
 * TakeBack is the way to undo such a step, and the player attributes make use of it.
 */
namespace Korrin.Missions;

public sealed record GlobalNotificationMissionActionConfig : AbstractMissionActionConfig
{
    public required LocalizationId Message { get; init; }
    public float VisibilityDuration { get; init; } = 2;
    public override string Name => "GlobalNotificationMissionAction";
}

public sealed class GlobalNotificationMissionAction(GlobalNotificationMissionActionConfig config, IUiNotificationService notifications)
    : IMissionAction
{
    /// <summary>
    /// The service's own task is returned, so whoever awaits this action waits for as long as the
    /// service takes.
    /// </summary>
    public Task InvokeAsync() => notifications.ShowNotificationAsync(config.Message.ToString()!, default, config.VisibilityDuration);
}

public sealed record SetActiveFadeScreenMissionActionConfig : AbstractMissionActionConfig
{
    public bool Show { get; init; } = true;
    public float Duration { get; init; }
    public override string Name => (Show ? "Show" : "Hide") + " fade screen";
}

public sealed class SetActiveFadeScreenMissionAction(
    SetActiveFadeScreenMissionActionConfig config,
    IPositionSetProvider mission,
    IFadePopupService fade
) : IMissionAction
{
    /// <summary>
    /// The mission's position set is handed on as a whole; no position is looked up in it here.
    /// </summary>
    public Task InvokeAsync() => fade.SetMissionDarkAsync(config.Show, config.Duration, mission);
}

public sealed record TeleportPlayerMissionActionConfig : AbstractMissionActionConfig
{
    public required PositionId TargetPositionId { get; init; }
    public bool AlignCamera { get; init; } = true;
    public override string Name => $"Teleport player to ({TargetPositionId})";
}

public sealed class TeleportPlayerMissionAction(
    TeleportPlayerMissionActionConfig config,
    IPositionSetProvider positions,
    IPlayerRepositioningService repositioning
) : IMissionAction
{
    /// <summary>
    /// The place is looked up when the action runs, not when it is built. The returned task is that
    /// of the move, so a following step can wait for the arrival.
    /// </summary>
    public Task InvokeAsync() => repositioning.MoveToPositionAsync(positions.Get(config.TargetPositionId), config.AlignCamera);
}

/// Makes the pet that accompanies the player wait at a place.
public sealed record PlaceActivePetCompanionMissionActionConfig : AbstractMissionActionConfig
{
    public required PositionId TargetPositionId { get; init; }
    public override string Name => $"Place active pet companion to ({TargetPositionId})";
}

public sealed class PlaceActivePetCompanionMissionAction(
    PlaceActivePetCompanionMissionActionConfig config,
    IPositionSetProvider positions,
    IPetCollectionService pets,
    IPetPositionProviderStorage places
) : MissionAction
{
    protected override void Invoke()
    {
        // Two things must be there: an active pet and a body found under its PetId. If either is
        // missing, the action ends without an error and nobody is moved.
        if (pets.ActiveCompanion is { } pet && places.TryGetCompanionPet(pet.PetId, out var body))
            body.Apply(positions.Get(config.TargetPositionId));
    }
}

public sealed record HideIndicatorsMissionActionConfig : AbstractMissionActionConfig
{
    public required PositionId TargetPoint { get; init; }
    public IndicatorType IndicatorType { get; init; }
    public override string Name => $"Hide indicator ({TargetPoint})";
}

public sealed class HideIndicatorsMissionAction(
    HideIndicatorsMissionActionConfig config,
    IViewportIndicatorsService indicators,
    IBeaconService beacons
) : MissionAction
{
    protected override void Invoke()
    {
        // Indicators are found by the text of the position id, so this one must have been added
        // under exactly that text. The beacon is chosen by its type instead, without regard to
        // TargetPoint.
        indicators.RemoveIndicator(config.TargetPoint.ToString()!);
        beacons.TurnOff(config.IndicatorType);
    }
}

public sealed record SetPlayerAttributesMissionActionConfig : AbstractMissionActionConfig
{
    public IReadOnlyList<UnitAttribute> AttributesToAdd { get; init; } = [];
    public IReadOnlyList<UnitAttribute> AttributesToRemove { get; init; } = [];
    public override string Name => "Set player attributes";
}

public sealed class SetPlayerAttributesMissionAction(SetPlayerAttributesMissionActionConfig config, IPlayerProvider playerProvider)
    : MissionAction
{
    /// <summary>
    /// The hero whom the last Invoke changed. TakeBack needs this one, because the player's unit
    /// may be another by then.
    /// </summary>
    private IUnit? _hero;

    public override void TakeBack()
    {
        // Nothing happens before the first Invoke, after an earlier TakeBack, or when the hero no
        // longer exists.
        if (_hero is { IsExist: true } hero)
            hero.State.Attributes.TryRemove(config.AttributesToAdd);
        _hero = null;
    }

    protected override void Invoke()
    {
        // The player must have a unit at this moment, otherwise the next line throws.
        _hero = playerProvider.Unit!;
        _hero.State.Attributes.TryApply(config.AttributesToAdd);
        // Removing comes after adding, so an attribute that stands in both lists is applied first
        // and then taken away.
        _hero.State.Attributes.TryRemove(config.AttributesToRemove);
    }
}

/// Sends the hero home whom this mission has lent to the player. Heroes of other missions stay.
public sealed record RemoveTemporaryCharacterMissionActionConfig : AbstractMissionActionConfig
{
    public override string Name => "Remove temporary character";
}

public sealed class RemoveTemporaryCharacterMissionAction : MissionAction
{
    private readonly IPositionSetProvider _mission;
    private readonly LentHeroes _lentHeroes;

    /// <summary>
    /// The config has no settings to read, so it is accepted but not stored.
    /// </summary>
    public RemoveTemporaryCharacterMissionAction(
        RemoveTemporaryCharacterMissionActionConfig _,
        IPositionSetProvider mission,
        LentHeroes lentHeroes
    )
    {
        _mission = mission;
        _lentHeroes = lentHeroes;
    }

    /// <summary>
    /// The position set serves as the mission's identity here: it tells LentHeroes whose heroes are
    /// to go.
    /// </summary>
    protected override void Invoke() => _lentHeroes.TakeBack(_mission);
}

public sealed record RestoreSquadHealthMissionActionConfig : AbstractMissionActionConfig
{
    public override string Name => "Restore squad health";
}

public sealed class RestoreSquadHealthMissionAction : MissionAction
{
    private readonly IHeroesSquadService _squad;

    public RestoreSquadHealthMissionAction(RestoreSquadHealthMissionActionConfig _, IHeroesSquadService squad) => _squad = squad;

    protected override void Invoke() => _squad.RestoreSquadHealth();
}

public sealed record ShakeCameraActionConfig : AbstractMissionActionConfig
{
    public required ShakeCameraSettings Shake { get; init; }

    /// Whether a gamepad vibrates, too.
    public bool Vibro { get; init; }
    /// <summary>
    /// Has an effect only if Vibro is true.
    /// </summary>
    public VibrateType VibroType { get; init; } = VibrateType.Default;
    public override string Name => "Shake camera";
}

public sealed class ShakeCameraAction(ShakeCameraActionConfig config, ICameraManager cameraManager) : MissionAction
{
    protected override void Invoke()
    {
        // Without a player camera the shake is left out, but the vibration below still takes
        // place.
        cameraManager.PlayerCamera?.Shake(config.Shake);
        if (config.Vibro)
            HapticPlayback.Play(config.VibroType);
    }
}

public sealed record ObtainContentMissionActionConfig : AbstractMissionActionConfig
{
    public required IContent Content { get; init; }

    /// Given instead to players who own the content already.
    public IContent? Instead { get; init; }

    /// Whether the mission waits until the player has seen the new content.
    public bool AwaitForObtain { get; init; }
    public override string Name => $"Obtain content ({Content})";
}

public sealed class ObtainContentMissionAction(
    ObtainContentMissionActionConfig config,
    IContentService contentService,
    IContentClaimController contentClaimController
) : IMissionAction
{
    public Task InvokeAsync()
    {
        // Owned content is replaced by Instead, which may be null; then nobody gets anything and
        // the mission goes on at once. A player who does not own Content gets it, and Instead
        // plays no part. Whether Instead is owned is not checked.
        if ((contentService.IsOwned(config.Content) ? config.Instead : config.Content) is not { } content)
            return Task.CompletedTask;
        // The content is applied before either way of claiming it, so AwaitForObtain decides just
        // how it is claimed and whether the mission waits.
        contentService.ApplyContent(content, new("Mission", ""));
        if (!config.AwaitForObtain)
        {
            contentClaimController.ClaimContent(content);
            return Task.CompletedTask;
        }
        // The content must be in the queue before the claim of enqueued content starts, since that
        // call is not told what to claim.
        contentClaimController.EnqueueContent(content);
        return contentClaimController.ClaimEnqueuedContentAsync();
    }
}

/// Shows a speech bubble over a character's head.
public sealed record ShowMessageMissionActionConfig : AbstractMissionActionConfig
{
    public required LocalizationId Message { get; init; }

    /// The speaker; null for the player's hero.
    public QuestGiverId? Speaker { get; init; }
    public float Duration { get; init; } = 4;
    /// <summary>
    /// If false, the mission goes on while the bubble is still visible: with a Duration of 4 the
    /// next step does not wait those seconds.
    /// </summary>
    public bool IsAwaited { get; init; }
    public override string Name => $"Show message ({Message})";
}

public sealed class ShowMessageMissionAction(
    ShowMessageMissionActionConfig config,
    IUiHintService hints,
    IQuestGiverProvider questGivers,
    IPlayerProvider playerProvider
) : IMissionAction
{
    /// <summary>
    /// Offset from the speaker's transform, which raises the bubble by 2.2 along the up axis.
    /// </summary>
    private static readonly Vector3 OverHead = Vector3.Up * 2.2f;

    public Task InvokeAsync()
    {
        // Without a Speaker the player must have a unit, otherwise this throws.
        var speaker = config.Speaker is { } id ? questGivers.Get(id).Transform : playerProvider.Unit!.Body.Transform;
        var shown = hints.ShowBubbleMessageAsync(speaker, config.Message, config.Duration, OverHead);
        if (config.IsAwaited)
            return shown;
        shown.Forget();
        return Task.CompletedTask;
    }
}

/// An action that finishes synchronously.
public abstract class MissionAction : IMissionAction
{
    /// <summary>
    /// Not an async method, so an exception from Invoke is thrown straight at the caller and does
    /// not arrive in the task.
    /// </summary>
    public Task InvokeAsync()
    {
        Invoke();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Does nothing by default. An action whose effect has to be undone overrides this and keeps in
    /// Invoke what it will need, as SetPlayerAttributesMissionAction does with its hero.
    /// </summary>
    public virtual void TakeBack() { }

    /// <summary>
    /// Must finish its work before it returns, because the step counts as completed right
    /// afterwards.
    /// </summary>
    protected abstract void Invoke();
}

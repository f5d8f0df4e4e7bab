/*
 * Holds mission effects that last from Invoke to Revert: marks, hero changes, weather, a quest
 * giver's place, a crowd-free area, camera shocks and a companion. Effects that must follow the
 * game run a routine in a CoroutineContainer, which Revert stops. Hero changes derive from
 * HeroRevertableAction, which carries them over to the next hero. Several classes keep in fields
 * what Revert has to undo, so both calls must go to the same instance.
 */
namespace Korrin.Missions;

/// Marks a position of the mission.
public sealed record CreateMissionIndicatorRevertableActionConfig : AbstractRevertableActionConfig
{
    public IndicatorType IndicatorType { get; init; } = IndicatorType.ReachPoint;
    public required PositionId PositionId { get; init; }
    public bool ShowBeacon { get; init; }
    public Vector3 Offset { get; init; }
    public override string Name => $"Show {IndicatorType} indicator {(ShowBeacon ? "with" : "without")} beacon at {PositionId} point";
}

public sealed class CreateMissionIndicatorRevertableAction(
    CreateMissionIndicatorRevertableActionConfig config,
    IPositionSetProvider positions,
    IPointsOfInterestStorage points
) : IRevertableAction
{
    private readonly PointMark _mark = new(points);

    public void Invoke()
    {
        // The position is read once, at Invoke, and the offset is added along the world's axes.
        // The mark does not follow later changes.
        var place = new PointOfInterestStaticPositionProvider(positions.Get(config.PositionId).Position + config.Offset);
        _mark.Show(new MissionPointOfInterest(place, config.IndicatorType, config.ShowBeacon));
    }

    public void Revert() => _mark.Hide();
}

/// Marks a moving target.
public sealed record CreateMissionIndicatorAtPositionProviderRevertableActionConfig : AbstractRevertableActionConfig
{
    public IndicatorType IndicatorType { get; init; } = IndicatorType.ReachPoint;
    public required IPositionProviderConfig PositionProvider { get; init; }
    public bool ShowBeacon { get; init; }
    public Vector3 Offset { get; init; } = Vector3.Up;
    public override string Name => $"Show {IndicatorType} indicator {(ShowBeacon ? "with" : "without")} beacon at {PositionProvider}";
}

public sealed class CreateMissionIndicatorAtPositionProviderRevertableAction(
    CreateMissionIndicatorAtPositionProviderRevertableActionConfig config,
    IPointsOfInterestStorage points,
    IPetPositionProviderStorage pets,
    PetSetConfiguration petConfigs,
    IPlayerProvider playerProvider
) : IRevertableAction
{
    private readonly PointMark _mark = new(points);
    private readonly CoroutineContainer _watch = new();

    public void Invoke() => _watch.Start(Watch());

    public void Revert()
    {
        // The loop stops before the mark is hidden, since a further pass of it would find no mark
        // and show one again.
        _watch.Stop();
        _mark.Hide();
    }

    /// While the player's own pet carries the player it has no position: the mark would lead to its empty stall.
    private Routine Watch()
    {
        var place = new OffsetPointOfInterestPositionProvider(config.PositionProvider.Create(pets, playerProvider), config.Offset);
        // Stays null for a provider that is not a pet, and the mark is then never hidden by the
        // loop.
        var mount = config.PositionProvider is PetPositionProviderConfig { PetId: var pet }
            ? petConfigs.GetConfig(pet).AssociatedMount
            : null;
        while (true)
        {
            // Checked in each frame, because the player may mount and dismount at any time. The
            // IsShown test keeps the loop from adding a new mark per frame, and brings the mark
            // back after a ride.
            if (mount is not null && playerProvider.Unit?.State.Mount?.Id == mount)
                _mark.Hide();
            else if (!_mark.IsShown)
                _mark.Show(new MissionPointOfInterest(place, config.IndicatorType, config.ShowBeacon));
            yield return Wait.Frame;
        }
    }
}

public sealed record SetQuestReadyToCompleteActionConfig : AbstractRevertableActionConfig
{
    public required MissionChainId ChainId { get; init; }
    public override string Name => $"Set quest chain {ChainId} as ready to complete";
}

public sealed class SetQuestReadyToCompleteAction(SetQuestReadyToCompleteActionConfig config, IQuestChainStatusProvider statuses)
    : SwitchRevertableAction(true)
{
    /// <summary>
    /// Invoke passes true and Revert false, so Revert clears the flag whatever it was before.
    /// </summary>
    protected override void Switch(bool isOn) => statuses.SetReadyToComplete(config.ChainId, isOn);
}

public sealed record HideAllPointsOfInterestRevertableActionConfig : AbstractRevertableActionConfig
{
    public override string Name => "Hide all Points Of Interest";
}

public sealed class HideAllPointsOfInterestRevertableAction : IRevertableAction
{
    private readonly IPointOfInterestVisibilityService _visibility;

    public HideAllPointsOfInterestRevertableAction(
        HideAllPointsOfInterestRevertableActionConfig _,
        IPointOfInterestVisibilityService visibility
    ) => _visibility = visibility;

    public void Invoke() => _visibility.HideAll();

    public void Revert() => _visibility.ShowAll();
}

public sealed record SetPlayerAttributesRevertableActionConfig : AbstractRevertableActionConfig
{
    public IReadOnlyList<UnitAttribute> AttributesToAdd { get; init; } = [];
    public IReadOnlyList<UnitAttribute> AttributesToRemove { get; init; } = [];
    public override string Name => "Set player attributes";
}

/// <summary>
/// The base class calls Change for the present hero and for each one that spawns until Revert. It
/// calls Restore for the previous hero only if that one still exists.
/// </summary>
public sealed class SetPlayerAttributesRevertableAction(SetPlayerAttributesRevertableActionConfig config, IPlayerProvider playerProvider)
    : HeroRevertableAction(playerProvider)
{
    protected override void Change(IUnit hero)
    {
        // The added attributes are held in the name of this action, which lets Restore release
        // them by owner.
        hero.State.Attributes.Hold(this, config.AttributesToAdd);
        hero.State.Attributes.TryRemove(config.AttributesToRemove);
    }

    protected override void Restore(IUnit hero)
    {
        hero.State.Attributes.Release(this);
        hero.State.Attributes.TryRemove(config.AttributesToAdd); // new clothes keep the attributes without their owner
        hero.State.Attributes.TryApply(config.AttributesToRemove);
    }
}

public sealed record SetActiveBadWeatherRevertableActionConfig : AbstractRevertableActionConfig
{
    public bool Active { get; init; } = true;
    public override string Name => (Active ? "Enable" : "Disable") + " bad weather";
}

public sealed class SetActiveBadWeatherRevertableAction(SetActiveBadWeatherRevertableActionConfig config, CityMood mood) : IRevertableAction
{
    /// <summary>
    /// Active set to false is a request too, for good weather. Revert does not ask for the
    /// opposite; it withdraws the request, and CityMood then announces the value that remains.
    /// </summary>
    public void Invoke() => mood.AskForBadWeather(this, config.Active);

    public void Revert() => mood.LeaveWeather(this);
}

/// Moves a quest giver to another place until it is reverted.
public sealed record QuestGiverRepositionRevertableActionConfig : AbstractRevertableActionConfig
{
    public required QuestGiverId QuestGiverId { get; init; }
    public required PositionId Position { get; init; }
    public override string Name => $"Move questgiver {QuestGiverId} to {Position} point";
}

public sealed class QuestGiverRepositionRevertableAction(
    QuestGiverRepositionRevertableActionConfig config,
    IPositionSetProvider positions,
    IQuestGiverProvider questGivers
) : IRevertableAction
{
    public void Invoke()
    {
        var at = positions.Get(config.Position);
        // The giver takes over the rotation of the point as well, so the point has to face the way
        // the giver should look.
        questGivers.Get(config.QuestGiverId).StandAt(new(at.Position, at.Rotation));
    }

    public void Revert() => questGivers.Get(config.QuestGiverId).GoHome();
}

/// Keeps passers-by this many metres away from a place. They come back when the player does not look there any more.
public sealed record KeepCrowdAwayRevertableActionConfig : AbstractRevertableActionConfig
{
    public required PositionId Position { get; init; }
    public required float Radius { get; init; }
    public override string Name => $"Keep the crowd away from {Position} point";
}

public sealed class KeepCrowdAwayRevertableAction(
    KeepCrowdAwayRevertableActionConfig config,
    IPositionSetProvider positions,
    ICityCrowdService? crowd = null
) : IRevertableAction
{
    /// <summary>
    /// Kept in a field because IsInView still needs it after Revert, while the crowd waits to come
    /// back.
    /// </summary>
    private Vector3 _place;
    private string _room = "";

    public void Invoke()
    {
        // Blocks a box, not a sphere. With a radius of 10 around (50, 0, 30) its corners are (40,
        // -10, 20) and (60, 10, 40).
        var at = _place = positions.Get(config.Position).Position;
        _room = crowd?.AddBlockSpawnAreas(new(at - new Vector3(config.Radius), at + new Vector3(config.Radius))) ?? "";
    }

    /// <summary>
    /// Hands over the area's name as an argument, so that a new Invoke during the wait can't change
    /// which area is removed.
    /// </summary>
    public void Revert() => LetBackAsync(_room).Forget();

    private async Task LetBackAsync(string room)
    {
        // The area stays blocked after Revert until the player looks away; otherwise passers-by
        // could appear before the player's eyes.
        await Wait.While(IsInView);
        crowd?.TryRemoveBlockSpawnAreas(room);
    }

    /// <summary>
    /// Measures how far the place lies along the view direction and ignores the distance to the
    /// side. With a radius of 10, a place 5 metres behind the camera gives -5 and still counts as
    /// in view, while 15 metres behind gives -15 and does not. Without a camera the wait ends.
    /// </summary>
    private bool IsInView() =>
        Graphics.MainCamera is { Transform: var eye } && Vector3.Dot(_place - eye.Position, eye.Forward) > -config.Radius;
}

public sealed record EquipEquipmentRevertableActionConfig : AbstractRevertableActionConfig
{
    public required EquipmentId EquipmentId { get; init; }
    public override string Name => $"Equip equipment ({EquipmentId})";
}

public sealed class EquipEquipmentRevertableAction(EquipEquipmentRevertableActionConfig config, IPlayerProvider playerProvider)
    : HeroRevertableAction(playerProvider)
{
    /// <summary>
    /// Goes to the hero's own equipment and not to the equipment service. A hero without equipment
    /// is left as it is.
    /// </summary>
    protected override void Change(IUnit hero) => hero.Equipment?.Equip(config.EquipmentId);

    protected override void Restore(IUnit hero) => hero.Equipment?.Remove(config.EquipmentId);
}

/// Shakes the camera from time to time.
public sealed record ShakeCameraRevertableActionConfig : AbstractRevertableActionConfig
{
    public Interval Intensity { get; init; } = new(0.2f, 0.5f);

    /// Seconds between two shocks.
    public Interval Delay { get; init; } = new(4, 9);
    public override string Name => "Shake camera";
}

public sealed class ShakeCameraRevertableAction(ShakeCameraRevertableActionConfig config, ICameraManager cameraManager) : IRevertableAction
{
    private readonly CoroutineContainer _loop = new();

    public void Invoke() => _loop.Start(Shake());

    public void Revert() => _loop.Stop();

    private Routine Shake()
    {
        yield return Wait.Frame;
        while (true)
        {
            // Without a player camera only the vibration plays, and the loop goes on.
            cameraManager.PlayerCamera?.Shake(RandomServiceProvider.GetDefault().Range(config.Intensity.Min, config.Intensity.Max));
            HapticPlayback.Play(VibrateType.Default);
            // The pause is drawn anew after each shock, by default between 4 and 9 seconds, so the
            // shocks keep no fixed beat.
            yield return Wait.Seconds(RandomServiceProvider.GetDefault().Range(config.Delay.Min, config.Delay.Max));
        }
    }
}

/// Adds a companion who fights at the player's side until it is reverted.
public sealed record SpawnCompanionRevertableActionConfig : AbstractRevertableActionConfig
{
    public required CompanionModel Companion { get; init; }

    /// The companion's replacement while the player plays that same hero.
    public UnitPreset? StandIn { get; init; }

    /// The place where the companion appears. Null means beside the player, unless the companion's own data name a place.
    public PositionId? PositionId { get; init; }
    public override string Name => $"Spawn companion ({Companion.Preset.Id})";
}

/// <summary>
/// Invoke spawns the companion, after which two paths may replace it: ComeBack after a defeat, and
/// Change when the player switches heroes. Both store the new one in _companion, which Revert
/// destroys.
/// </summary>
public sealed class SpawnCompanionRevertableAction(
    SpawnCompanionRevertableActionConfig config,
    ICompanionsManager companions,
    IPositionSetProvider positions,
    IPlayerProvider playerProvider
) : IRevertableAction
{
    /// Metres.
    private const float Aside = 2;

    /// Seconds until a defeated companion comes back.
    private const float Rest = 8;

    private readonly CoroutineContainer _comebacks = new();
    private IUnit? _companion;

    public void Invoke()
    {
        // The companion has to exist before the loop starts. With _companion still null the loop
        // would see a defeat and replace a fresh companion after the rest.
        Spawn(FindPlace());
        _comebacks.Start(ComeBack());
        playerProvider.OnSpawnPlayer += Change;
    }

    private Routine ComeBack()
    {
        while (true)
        {
            // Holds when the companion is null, no longer exists or is dead.
            yield return Wait.Until(() => _companion is not { IsExist: true, State.IsDead: false });
            yield return Wait.Seconds(Rest);
            // A dead companion may still have its body in the scene, which must go before the next
            // one appears.
            if (_companion is { IsExist: true } beaten)
                companions.Destroy(beaten);
            // The return is beside the player and not at the configured place, which the mission
            // may have left far behind.
            Spawn(FindPlaceBesidePlayer());
        }
    }

    /// <summary>
    /// The config's model is copied with a new preset and place, so the config itself stays
    /// unchanged for the next spawn.
    /// </summary>
    private void Spawn(Vector3 place) => _companion = companions.Spawn(config.Companion with { Preset = Choose(), SpawnPosition = place });

    private UnitPreset Choose() =>
        config.StandIn is { } standIn && playerProvider.Unit?.Stats.Preset.Name == config.Companion.Preset.Name
            ? standIn
            : config.Companion.Preset;

    private void Change(IUnit hero)
    {
        // Choose reads the hero from the provider and not from the argument, so the provider must
        // already hold the new hero when it raises the event. A companion that has the right
        // preset stays untouched.
        if (_companion is not { IsExist: true } companion || companion.Stats.Preset == Choose())
            return;
        // The place is read before the companion is destroyed, so that the replacement stands
        // exactly there.
        var place = companion.Body.Position;
        companions.Destroy(companion);
        Spawn(place);
    }

    /// <summary>
    /// A configured point comes first, then the companion's own place, then the player's side. A
    /// place of zero counts as not set.
    /// </summary>
    private Vector3 FindPlace()
    {
        if (config.PositionId is { } at)
            return positions.Get(at).Position;
        var ownPlace = config.Companion.SpawnPosition;
        return ownPlace == Vector3.Zero ? FindPlaceBesidePlayer() : ownPlace;
    }

    private Vector3 FindPlaceBesidePlayer()
    {
        if (playerProvider.Unit?.Body is not { } player)
            return config.Companion.SpawnPosition;
        // Looks for walkable ground within 2 metres of a point 2 metres to the player's right. If
        // there is none, for example beside a wall, the companion appears where the player stands.
        var beside = player.Position + player.Transform.Right * Aside;
        return Navigation.TryFindPoint(beside, Aside, Areas.All, out var free) ? free : player.Position;
    }

    public void Revert()
    {
        // The loop and the event are cut off first, since either could otherwise spawn a new
        // companion after this one is destroyed. A second Revert finds null and destroys nothing.
        _comebacks.Stop();
        playerProvider.OnSpawnPlayer -= Change;
        if (_companion is { IsExist: true } companion)
            companions.Destroy(companion);
        _companion = null;
    }
}

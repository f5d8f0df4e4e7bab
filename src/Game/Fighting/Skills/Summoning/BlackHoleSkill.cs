/*
 * Casts a skill that places black holes through the summons manager. OnUse picks the target,
 * listens to the animator and starts the sequence, which turns the unit and waits for the
 * animation. The real work hangs on that animation's events: they start the sphere effect and the
 * vibration, and the spawn event shakes the camera and places the holes. The model holds the
 * settings, from which BlackHoles makes the hole for the current outfit. FinalizeSkill gives the
 * interface back.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class BlackHoleSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo SpawnAnimation { get; init; }
    public ShakeCameraSettings? ShakeCameraSettings { get; init; }
    public SkinnedEffectPreset? SphereEffectPreset { get; init; }
    public GroundSpots Spots { get; init; } = new();
    public required BlackHoles BaseBlackHoles { get; init; }

    /// The black holes of players who have learnt the detonation.
    public BlackHoles? ImprovedBlackHoles { get; init; }

    /// The vibration while the skill is being cast.
    public SwellingHaptic Haptic { get; init; } = new();

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BlackHoleSkill>(unit, this);
}

public sealed record BlackHoles
{
    public required BlackHoleModel Model { get; init; }

    /// The look of the holes for each outfit of the hero.
    public IReadOnlyList<BlackHoleModelPresetBySkin> LooksBySkin { get; init; } = [];
    public IReadOnlyList<BlackHoleSpawnConfig> Places { get; init; } = [new()];

    /// The hole for the hero's outfit. The duration of the explosion is added to its lifetime.
    public BlackHoleModel GetBlackHoleModel(CharacterSkinId? skin) =>
        Model with
        {
            Template = LooksBySkin.FirstOrDefault(look => look.CharacterSkinId == skin)?.Template ?? Model.Template,
            Lifetime = Model.Lifetime + (Model.IsDetonationEnabled ? Model.DurationAfterDetonation : 0),
        };
}

public sealed record BlackHoleModelPresetBySkin(CharacterSkinId CharacterSkinId, SceneObject Template);

/// Times in seconds. Amplitude and frequency range from 0 to 1.
public sealed record SwellingHaptic
{
    public Interval Amplitude { get; init; } = new(0.1f, 0.5f);
    public Interval Frequency { get; init; } = new(0.1f, 0.2f);
    public float Duration { get; init; } = 1.35f;
    public float ModulationDuration { get; init; } = 1.3f;
    public HapticPresetType EndImpact { get; init; } = HapticPresetType.RigidImpact;
}

/// Metres, and degrees from the hero's direction.
public sealed record BlackHoleSpawnConfig
{
    public float SpawnMaxHorizontalDistance { get; init; } = 6;
    public float SpawnAngle { get; init; }
}

/// Opens black holes ahead that swallow nearby enemies.
public sealed class BlackHoleSkill(
    IUnit unit,
    BlackHoleSkillModel model,
    IConfigProviderService configs,
    ISummonsManager summonsManager,
    IEnableUIService interfaceSwitch
) : AbstractActiveSkill<BlackHoleSkillModel>(unit, model, configs)
{
    private const float AboveFeet = 0.1f;

    /// The vibration goes on when the skill has ended.
    private readonly CoroutineContainer _swell = new();
    private readonly CoroutineContainer _knock = new();
    private bool _hidesInterface;

    protected override void OnUse(ButtonState buttonState)
    {
        TryInitTarget(FirstTarget);
        // Listening starts before the sequence, because the sequence starts the animation whose
        // events do the spawning.
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        _hidesInterface = Unit.IsPlayer();
        if (_hidesInterface)
            interfaceSwitch.SetUIEnabled(false);
        // Without an existing target the unit keeps its direction, and the holes are placed
        // relative to that.
        if (FoundTargets is [{ IsExist: true } target, ..])
            TurnTo(target);
        yield return Wait.For(StartTrigger(Data.SpawnAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.PLAY_SKINNED_EFFECT && Data.SphereEffectPreset is { } flash)
            Unit.Animator.Effects.PlaySkinnedEffect(flash);
        if (eventName == AnimatorEventsConfig.HAPTIC_SEQUENCE && Unit.IsPlayer())
            _swell.Start(Swell(Data.Haptic));
        if (eventName != AnimatorEventsConfig.SPAWN)
            return;
        Unit.Animator.Camera.CamShake(Data.ShakeCameraSettings);
        // The stat is read at the event, not at the start of the skill. Without improved holes in
        // the model, the base ones come even if the detonation is learnt.
        Spawn(
            StatsStorage.GetStat(StatsUtility.BLACK_HOLE_DETONATION) > 0 && Data.ImprovedBlackHoles is { } improved
                ? improved
                : Data.BaseBlackHoles
        );
        if (Unit.IsPlayer())
            _knock.Start(Knock(Data.Haptic));
    }

    protected override void FinalizeSkill()
    {
        // IsPlayer() does not help here: the player may have changed heroes since the start.
        if (_hidesInterface)
            interfaceSwitch.SetUIEnabled(true);
        // Cleared, so that a further call leaves the interface alone.
        _hidesInterface = false;
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_CAMERA);
        base.FinalizeSkill();
    }

    private void Spawn(BlackHoles holes)
    {
        // An outfit without a look of its own keeps the model's template. The result is shared by
        // all places.
        var hole = holes.GetBlackHoleModel(Unit.Animator.CharacterSkinId);
        foreach (var place in holes.Places)
            summonsManager.Spawn(
                FindPlace(UnitBody.Forward.Turned(place.SpawnAngle), place.SpawnMaxHorizontalDistance),
                Quaternion.Identity,
                hole,
                Unit
            );
    }

    private static Routine Swell(SwellingHaptic haptic)
    {
        // Time stays below ModulationDuration, so the share stays below 1, and a duration of 0
        // skips the loop instead of dividing by it.
        for (var time = 0f; time < haptic.ModulationDuration; time += Clock.Delta)
        {
            var share = time / haptic.ModulationDuration;
            // Played anew each frame with the strength for this moment and the time that is left:
            // after 0.65 of the default 1.3 seconds the share is 0.5 and 0.7 seconds remain.
            HapticPlayback.PlayConstant(haptic.Amplitude.At(share), haptic.Frequency.At(share), haptic.Duration - time);
            yield return Wait.Frame;
        }
        HapticPlayback.PlayPreset(haptic.EndImpact);
    }

    private static Routine Knock(SwellingHaptic haptic)
    {
        // With the default duration of 1.35 the impact comes 0.45 seconds after the spawn event.
        yield return Wait.Seconds(haptic.Duration / 3);
        HapticPlayback.PlayPreset(haptic.EndImpact);
    }

    /// The farthest free place up to the distance; otherwise the hero's own place.
    private Vector3 FindPlace(Vector3 direction, float distance)
    {
        var from = UnitBody.Position + Vector3.Up * AboveFeet;
        // Steps back towards the unit by one radius at a time. With the default radius of 0.5 and
        // a wall at 2.3 metres it tries 2.3, 1.8, 1.3, 0.8 and 0.3. The radius must be above 0, or
        // the search would not end where nothing is free.
        for (var reach = Data.Spots.GetReach(from, direction, distance); reach > 0; reach -= Data.Spots.Radius)
            if (Data.Spots.TryFind(from + direction * reach, out var ground))
                return ground;
        // Lies AboveFeet above the unit's position, not on a ground point found by the search.
        return from;
    }
}

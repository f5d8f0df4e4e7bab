namespace Korrin.Units.CoreUnit.Skills;

public sealed class BlackHoleSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo SpawnAnimation { get; init; }
    public ShakeCameraSettings? ShakeCameraSettings { get; init; }
    public EffectPreset? SphereEffectPreset { get; init; }
    public GroundSpots Spots { get; init; } = new();
    public required BlackHoles BaseBlackHoles { get; init; }
    /// For those who have learnt to let them burst.
    public BlackHoles? ImprovedBlackHoles { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BlackHoleSkill>(unit, this);
}

public sealed record BlackHoles
{
    public required BlackHoleModel Model { get; init; }
    public IReadOnlyList<BlackHoleSpawnConfig> Places { get; init; } = [new()];
}

/// Metres, and degrees from where the hero looks.
public sealed record BlackHoleSpawnConfig
{
    public float SpawnMaxHorizontalDistance { get; init; } = 6;
    public float SpawnAngle { get; init; }
}

/// Opens holes in the ground ahead that swallow whoever is near.
public sealed class BlackHoleSkill(IUnit unit, BlackHoleSkillModel model, IConfigProviderService configs, ISummonsManager summonsManager, IEnableUIService interfaceSwitch)
    : AbstractActiveSkill<BlackHoleSkillModel>(unit, model, configs)
{
    private const float AboveFeet = 0.1f;

    private bool _hidesInterface;

    protected override void OnUse(ButtonState buttonState)
    {
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        _hidesInterface = Unit.IsPlayer();
        if (_hidesInterface) interfaceSwitch.SetUIEnabled(false);
        if (FoundTargets is [{ IsExist: true } target, ..]) TurnTo(target);
        yield return Wait.For(StartTrigger(Data.SpawnAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.PLAY_SKINNED_EFFECT) Unit.Animator.Effects.CreateAndPlayEffect(Data.SphereEffectPreset);
        if (eventName != AnimatorEventsConfig.SPAWN) return;
        Unit.Animator.Camera.CamShake(Data.ShakeCameraSettings);
        Spawn(StatsStorage.GetStat(StatsUtility.BLACK_HOLE_DETONATION) > 0 && Data.ImprovedBlackHoles is { } improved ? improved : Data.BaseBlackHoles);
        if (Unit.IsPlayer()) HapticPlayback.PlayPreset(HapticPresetType.RigidImpact);
    }

    protected override void FinalizeSkill()
    {
        // Another hero may be in play by now.
        if (_hidesInterface) interfaceSwitch.SetUIEnabled(true);
        _hidesInterface = false;
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_CAMERA);
        base.FinalizeSkill();
    }

    private void Spawn(BlackHoles holes)
    {
        // The blast comes on top.
        var hole = holes.Model.IsDetonationEnabled ? holes.Model with { Lifetime = holes.Model.Lifetime + holes.Model.DurationAfterDetonation } : holes.Model;
        foreach (var place in holes.Places)
            summonsManager.Spawn(FindPlace(UnitBody.Forward.Turned(place.SpawnAngle), place.SpawnMaxHorizontalDistance), Quaternion.Identity, hole, Unit);
    }

    /// As far away as there is room; else at the hero's feet.
    private Vector3 FindPlace(Vector3 direction, float distance)
    {
        var from = UnitBody.Position + Vector3.Up * AboveFeet;
        for (var reach = Data.Spots.GetReach(from, direction, distance); reach > 0; reach -= Data.Spots.Radius)
            if (Data.Spots.TryFind(from + direction * reach, out var ground)) return ground;
        return from;
    }
}

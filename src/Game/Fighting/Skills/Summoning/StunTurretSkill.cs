/*
 * Places a stun turret near the unit or, on the detonation button, destroys the turrets that
 * stand. OnBeforeUse stores the choice in _isDetonation, and TakeCharge and SkillSequence both go
 * by it, so it has to run before them. A placement takes its direction from the camera, looks for
 * free ground around the unit and spawns a copy of the turret model with the unit's stats added.
 */
using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Metres and degrees.
public sealed class StunTurretSkillModel : ActiveSkillModel
{
    public float SpawnMaxHorizontalDistance { get; init; } = 3;
    public float SpawnMinHorizontalDistance { get; init; } = 1;
    public GroundSpots Spots { get; init; } = new();

    /// Degrees to the next direction, when there is no room ahead.
    public float RotationAngleOnFailedSpawn { get; init; } = 45;

    /// The button state that detonates all turrets, for players who have learnt it.
    public ButtonState DetonationButton { get; init; } = ButtonState.Hold;
    public AnimatorTriggerInfo? Animation { get; init; }
    public required StunTurretModel StunTurretModel { get; init; }

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<StunTurretSkill>(unit, this);
}

/// Places a turret in the direction of the camera, or detonates all turrets.
public sealed class StunTurretSkill : AbstractActiveSkill<StunTurretSkillModel>
{
    private readonly ICameraManager _cameraManager;
    private readonly ISummonsManager _summonsManager;
    private bool _isDetonation;

    public StunTurretSkill(
        IUnit unit,
        StunTurretSkillModel model,
        IConfigProviderService configs,
        ICameraManager cameraManager,
        ISummonsManager summonsManager
    )
        : base(unit, model, configs)
    {
        _cameraManager = cameraManager;
        _summonsManager = summonsManager;
        // A higher maximum fills the charges at once, including those already spent: with 0 of 1
        // left, a stat of 1 gives 2 of 2.
        StatsStorage.StatsChanged += changed =>
        {
            if (changed.Contains(GADGET_STUN_TURRET_MAX_CHARGES) && GetCurrentCharges() < MaxCharges)
                SetFullCharges();
        };
    }

    public override int MaxCharges => base.MaxCharges + (int)StatsStorage.GetStat(GADGET_STUN_TURRET_MAX_CHARGES);

    private bool IsDetonationEnabled => StatsStorage.GetStat(GADGET_STUN_TURRET_DETONATION) > 0;

    /// The detonation is always available, because it costs nothing.
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        buttonState == Data.DetonationButton
            ? IsEnabled && !IsRunning && family == Family && IsDetonationEnabled
            : base.IsAvailable(family, buttonState);

    protected override void OnBeforeUse(ButtonState buttonState) =>
        _isDetonation = buttonState == Data.DetonationButton && IsDetonationEnabled;

    protected override void TakeCharge()
    {
        // IsAvailable asks for no charge here either, so turrets can be detonated with none left.
        if (!_isDetonation)
            base.TakeCharge();
    }

    protected override Routine SkillSequence()
    {
        if (_isDetonation)
        {
            _summonsManager.DestroyAll<StunTurretModel>();
            yield break;
        }
        // Also the turret's facing, so one that had to go to the side still looks ahead.
        var direction = GetSpawnDirection();
        _summonsManager.Spawn(GetSpawnPosition(direction), Quaternion.Look(direction), GetStunTurretModel(), Unit);
        if (Data.Animation is { } animation)
            Unit.Animator.SetTrigger(animation);
    }

    /// <summary>
    /// Works on a copy, so the stats do not pile up in the shared model with each use. A negative
    /// delay stat shortens the delay.
    /// </summary>
    private StunTurretModel GetStunTurretModel() =>
        Data.StunTurretModel with
        {
            ShotRange = Data.StunTurretModel.ShotRange + StatsStorage.GetStat(GADGET_STUN_TURRET_RANGE),
            ShotDelay = Data.StunTurretModel.ShotDelay + StatsStorage.GetStat(GADGET_STUN_TURRET_SHOT_DELAY),
            IsDetonationEnabled = Data.StunTurretModel.IsDetonationEnabled || IsDetonationEnabled,
        };

    /// <summary>
    /// Points from the camera to the unit, without height: a camera at (0, 3, -4) and a unit at the
    /// origin give (0, 0, 1). A camera straight above leaves no length, so the unit's own forward
    /// is used.
    /// </summary>
    private Vector3 GetSpawnDirection() =>
        _cameraManager.PlayerCamera is { } camera && (UnitBody.Position - camera.Position).Flat.Normalized is { HasLength: true } ahead
            ? ahead
            : UnitBody.Forward;

    /// The place of a turret: ahead, otherwise alternately to both sides at growing angles, otherwise at the hero's feet.
    private Vector3 GetSpawnPosition(Vector3 ahead)
    {
        var from = UnitBody.Position + Vector3.Up * Data.Spots.Radius;
        // With 45 the angles are 0, 45, 90, 135 and 180, each tried to both sides, and the first
        // that fits wins. The minimum step of 1 keeps a setting of 0 from looping forever.
        for (var angle = 0f; angle <= 180; angle += MathF.Max(1, Data.RotationAngleOnFailedSpawn))
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
            {
                var direction = ahead.Turned(angle * side);
                var reach = Data.Spots.GetReach(from, direction, Data.SpawnMaxHorizontalDistance);
                if (reach >= Data.SpawnMinHorizontalDistance && Data.Spots.TryFind(from + direction * reach, out var ground))
                    return ground;
            }
        return UnitBody.Position;
    }
}

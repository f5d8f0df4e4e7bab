using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class BossThrowObjectsActiveSkillModel : ActiveSkillModel
{
    public required CurvedThrow Throw { get; init; }
    public DamageObject ThrowDamage { get; init; } = new();
    public int MinThrows { get; init; } = 3;
    public int MaxThrows { get; init; } = 5;

    /// Seconds from the moment when the camera turns to him until his first throw.
    public float DelayBeforeThrowing { get; init; } = 1;

    /// The last object that he throws. Its look shows that a unit will grow from it. Null: an object like the others.
    public TriggeredElementConfig? DestroyableThrowingConfig { get; init; }

    /// The unit that grows where the last object lands.
    public UnitPreset? DestroyableObject { get; init; }

    /// The spawn points of the stage where that unit may grow.
    public IReadOnlyList<SpawnPointId> DestroyableObjectPoints { get; init; } = [];

    /// Whether the camera is locked on the grown unit, and for how many seconds.
    public bool IsLockCameraOnDestroyableObject { get; init; }
    public float DestroyableObjectLockCameraTime { get; init; } = 1.5f;

    /// The boss's bone that the camera is locked on while he throws, and the seconds of the lock when the grown unit is broken.
    public HumanBone CameraFollowBone { get; init; } = HumanBone.Chest;
    public float FinalLockCameraTime { get; init; } = 4;

    public override float AttackImpact => ThrowDamage.Data.Damage * MaxThrows;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BossThrowObjectsActiveSkill>(unit, this);
}

/// Throws several objects, each at the target's current position. The last one takes root, and the boss waits until it is broken. He is
/// invulnerable until then.
public sealed class BossThrowObjectsActiveSkill(
    IUnit unit,
    BossThrowObjectsActiveSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects,
    SpawnVariantsConfig formations,
    ICameraLockService cameraLockService,
    ISpawnPointsProvider spawnPoints
) : AbstractCurvedThrowSkill<BossThrowObjectsActiveSkillModel>(unit, model, configs, playerProvider, effects)
{
    private readonly BossView _view = new(unit, cameraLockService, model.CameraFollowBone);
    private IUnit? _grown;
    private bool _isRooting;
    private bool _hasHit;

    protected override CurvedThrow Throw => Data.Throw;
    protected override bool MeetsInHand => true;

    protected override Routine SkillSequence()
    {
        Unit.State.Attributes.Hold(this, UnitAttributesUtility.Invulnerable);
        _view.LookAtBoss();
        yield return Wait.Seconds(Data.DelayBeforeThrowing);
        for (
            var left = RandomServiceProvider.GetDefault().Range(Data.MinThrows, Data.MaxThrows + 1);
            left > 0 && Target is not null;
            left--
        )
            yield return Wait.For(ThrowOnce());
        if (Data.DestroyableObject is null || Target is null)
            yield break;

        _isRooting = true;
        yield return Wait.For(ThrowOnce());
        _isRooting = false;
        Unit.State.Attributes.Release(this);
        if (Data.IsLockCameraOnDestroyableObject && _grown is { IsExist: true, Body: var grown })
        {
            _view.LookAt(grown.Transform);
            yield return Wait.Seconds(Data.DestroyableObjectLockCameraTime);
        }
        _view.LetGo();
        while (_grown is { IsExist: true, State.IsDead: false })
            yield return Wait.Frame;
        _view.LookAtBoss();
        yield return Wait.Seconds(Data.FinalLockCameraTime);
        _view.LetGo();
    }

    /// The last throw goes to a spawn point where the player can reach the grown unit.
    protected override Vector3 Aim(IUnit target) =>
        _isRooting ? LandingPoints.Choose(spawnPoints, Data.DestroyableObjectPoints, target) : base.Aim(target);

    protected override TriggeredElementConfig ChooseKind() =>
        _isRooting && Data.DestroyableThrowingConfig is { } rooting ? rooting : base.ChooseKind();

    /// An object that shall take root flies on.
    protected override bool Meet(IUnit player)
    {
        if (!_hasHit)
            Hit(player, Data.ThrowDamage);
        _hasHit = true;
        return !_isRooting;
    }

    protected override void Land(Vector3 goal)
    {
        _hasHit = false;
        if (_isRooting)
            Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(
                new([Data.DestroyableObject!], goal, Quaternion.Identity, 0, formations.SingleUnitSpawnScheme, grown => _grown = grown)
            );
    }

    /// The camera follows the object so that the player sees where it lands.
    protected override void OnThrown(Transform thing)
    {
        if (_isRooting)
            _view.LookFromTheSide(thing);
    }

    protected override void FinalizeSkill()
    {
        _view.LetGo();
        Unit.State.Attributes.Release(this);
        _grown = null;
        _isRooting = _hasHit = false;
        base.FinalizeSkill();
    }
}

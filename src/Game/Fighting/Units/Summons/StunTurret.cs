namespace Korrin.Units;

/// Seconds, metres and degrees.
public sealed record StunTurretModel : SummonModel
{
    public float Lifetime { get; init; } = 10;
    public float RotationSpeed { get; init; } = 100;
    public float ShotRange { get; init; } = 10;
    public float ShotDelay { get; init; } = 1.2f;

    /// The greatest aiming error in degrees at which it shoots.
    public float MaxShotAngleError { get; init; } = 10;

    /// Whether it explodes at the end.
    public bool IsDetonationEnabled { get; init; }

    /// Sets of attributes that exclude targets. It first searches for a target without the attributes of the first set, then of the second
    /// one, and so on. Without any sets it never shoots.
    public required IReadOnlyList<IReadOnlyList<UnitAttribute>> NonShootableAttributesSet { get; init; }
    public float SphereAppearanceTime { get; init; } = 0.5f;
    public float SphereDisappearanceTime { get; init; } = 0.5f;
    public EffectId? SpawnEffectId { get; init; }
    public SoundKey? SpawnSound { get; init; }
    public StunTurretShotData ShotWeb { get; init; } = new();
    public EffectId? DetonationEffect { get; init; }
    public SoundKey? DetonationSound { get; init; }
    public DamageObject DetonationDamage { get; init; } = new();
}

/// A fixed turret that ties up enemies nearby. A ring shows its range.
public sealed class StunTurret : Summon<StunTurretModel>
{
    private float _time;
    private float _sinceShot = float.MaxValue;
    private int _shotCount;
    private bool _isActive;
    private bool _isFolding;

    /// The part that turns to the target.
    public required Transform Head { get; init; }
    public required Transform RightCannon { get; init; }
    public required Transform LeftCannon { get; init; }

    /// The ring that shows the range. Its template has a diameter of one metre.
    public required Transform RangeSphere { get; init; }

    public override bool IsNeedDestroy => _time >= Model.Lifetime;

    public override void Tick(float deltaTime)
    {
        _time += deltaTime;
        _sinceShot += deltaTime;
        if (!_isFolding && _time + Model.SphereDisappearanceTime >= Model.Lifetime)
            Fold();
        if (!_isActive || FindTarget() is not { } target)
            return;

        var way = target.Body.ColliderCenter - Head.Position;
        if (way.HasLength)
            Head.Rotation = Quaternion.TurnTowards(Head.Rotation, Quaternion.Look(way), Model.RotationSpeed * deltaTime);
        if (_sinceShot >= Model.ShotDelay && Vector3.Angle(Head.Forward, way) < Model.MaxShotAngleError)
            Shoot(target);
    }

    protected override void OnSummoned()
    {
        RangeSphere.LocalScale = Vector3.Zero;
        Tween
            .Scale(RangeSphere, new(Model.ShotRange * 2), Model.SphereAppearanceTime)
            .With(Ease.QuadInOut)
            .Then(() => _isActive = !_isFolding);
        ShowEffect(Model.SpawnEffectId, Transform.Position);
        GlobalAudioPlayer.PlaySFXAtPosition(Model.SpawnSound, Transform.Position);
    }

    protected override void OnEnding()
    {
        if (!Model.IsDetonationEnabled)
            return;
        ShowEffect(Model.DetonationEffect, Transform.Position);
        GlobalAudioPlayer.PlaySFXAtPosition(Model.DetonationSound, Transform.Position);
        Strike(Model.DetonationDamage, Model.ShotRange);
    }

    private void Fold()
    {
        _isFolding = true;
        _isActive = false;
        Tween.Scale(RangeSphere, Vector3.Zero, Model.SphereDisappearanceTime).With(Ease.QuadInOut);
    }

    private IUnit? FindTarget()
    {
        var enemies = Enemies;
        for (var i = 0; i < Model.NonShootableAttributesSet.Count; i++)
            if (FindNearest(enemies, Model.NonShootableAttributesSet[i]) is { } target)
                return target;
        return null;
    }

    private IUnit? FindNearest(IReadOnlyList<IUnit> enemies, IReadOnlyList<UnitAttribute> excluded)
    {
        IUnit? nearest = null;
        var bound = Model.ShotRange * Model.ShotRange;
        for (var i = 0; i < enemies.Count; i++)
        {
            var distance = DistanceSquared(enemies[i]);
            if (distance < bound && !enemies[i].HasAnyAttribute(excluded))
            {
                nearest = enemies[i];
                bound = distance;
            }
        }
        return nearest;
    }

    private void Shoot(IUnit target)
    {
        _sinceShot = 0;
        Model.ShotWeb.Fire(_shotCount++ % 2 == 0 ? RightCannon : LeftCannon, target, DamageOf(Player!, Model.ShotWeb.Damage));
    }
}

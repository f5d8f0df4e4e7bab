namespace Korrin.Units;

/// Seconds and metres.
public sealed record TimeBombModel : SummonModel
{
    public float Lifetime { get; init; } = 10;
    public float ExplosionRange { get; init; } = 10;
    public EffectId? ExplosionEffect { get; init; }
    public DamageObject ExplosionDamage { get; init; } = new();
    public float AppearTime { get; init; } = 0.5f;

    /// Seconds that it grows before it explodes.
    public float ExplodeTime { get; init; } = 0.25f;
    public SoundKey? ExplosionSound { get; init; }

    /// The possible rotations of the bomb on the ground, in degrees.
    public IReadOnlyList<Vector3> Postures { get; init; } = [];
    public int CurrentPosture { get; init; }
}

/// Lies on the ground until its time is over, then damages all enemies around.
public sealed class TimeBomb : Summon<TimeBombModel>
{
    private const float Swelling = 0.6f;

    private float _remainingLifetime;

    /// The part that grows when the bomb is placed, and again before the explosion.
    public required Transform Shape { get; init; }

    public override bool IsNeedDestroy => _remainingLifetime <= 0;

    private float Size =>
        _remainingLifetime <= Model.ExplodeTime
            ? 1 + Swelling * (1 - _remainingLifetime / Model.ExplodeTime)
            : ((Model.Lifetime - _remainingLifetime) / Model.AppearTime).Clamped01;

    public override void Tick(float deltaTime)
    {
        _remainingLifetime -= deltaTime;
        Shape.LocalScale = new(Size);
    }

    protected override void OnSummoned()
    {
        _remainingLifetime = Model.Lifetime;
        Shape.LocalScale = Vector3.Zero;
        if (Model.Postures.Count > 0)
            Shape.Turn(Model.Postures[Model.CurrentPosture % Model.Postures.Count]);
    }

    protected override void OnEnding()
    {
        GlobalAudioPlayer.PlaySFXAtPosition(Model.ExplosionSound, Transform.Position);
        ShowEffect(Model.ExplosionEffect, Transform.Position);
        Strike(Model.ExplosionDamage, Model.ExplosionRange);
    }
}

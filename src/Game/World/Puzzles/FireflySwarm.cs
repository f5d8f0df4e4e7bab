using Korrin.Units.CoreUnit.Combat;

namespace Korrin.World;

/// Fireflies. Left alone they roam about their own place; once they follow somebody they whirl close around and string out behind.
public sealed class FireflySwarm : SceneComponent
{
    private const float Whirl = 2.6f, Flutter = 0.5f, Quickest = 16; // turns, metres and metres a second
    private const float Blink = 1.7f; // seconds

    private IPlayerProvider _player = null!;
    private Transform? _lead;

    public required ParticleEffect Lights { get; init; }
    /// Goes where most of them are.
    public required Light Glow { get; init; }
    /// Metres around their own place, and around whoever leads them.
    public float IdleRadius { get; init; } = 2;
    public float CaughtRadius { get; init; } = 0.3f;
    /// What the laziest and the keenest make up of their way in a second.
    public Interval Haste { get; init; } = new(0.7f, 7);

    public void Construct(IPlayerProvider player) => _player = player;

    public void FollowWand()
    {
        if (_player.Unit is { } hero) _lead = (hero.Weapons?.CurrentWeapon as WandWeapon)?.ProjectilePosition ?? hero.Animator.Bones.GetBone(HumanBone.RightHand);
    }

    public void Follow(Transform place) => _lead = place;
    public void GoHome() => _lead = null;

    protected override void OnFrame()
    {
        var time = (float)(Clock.Now % 4096);
        var (lead, radius) = _lead is { } hand && hand.IsAlive ? (hand.Position, CaughtRadius) : (Transform.Position, IdleRadius);
        var middle = Vector3.Zero;
        var all = Lights.Particles;
        for (var i = 0; i < all.Length; i++)
        {
            ref var fly = ref all[i];
            var (luck, other) = (i * 0.618034f % 1, i * 0.414214f % 1);
            var turn = time * Whirl * (0.6f + 0.8f * other) * (i % 3 == 0 ? -1 : 1) + luck * MathF.Tau;
            var tilt = (other - 0.5f) * 2.4f;
            var orbit = new Vector3(MathF.Sin(turn), MathF.Cos(turn) * tilt, MathF.Cos(turn)) * radius * (0.5f + luck);
            var way = lead + orbit - fly.Position;
            // On their way they spiral: the further, the wider.
            var aside = Vector3.Cross(Vector3.Up, way) * (0.55f * MathF.Sin(time * 2.2f + luck * 9)) + Vector3.Up * (way.Length() * 0.35f * MathF.Cos(time * 1.7f + other * 9));
            var noise = new Vector3(Noise.At(time, i) - 0.5f, Noise.At(time, i + 0.5f) - 0.5f, Noise.At(time + 50, i) - 0.5f) * Flutter;
            fly.Velocity = ((way + aside) * float.Lerp(Haste.Min, Haste.Max, luck * luck) + noise).AtMost(Quickest);
            fly.Color = fly.Color with { A = 0.35f + 0.65f * MathF.Pow(0.5f + 0.5f * MathF.Sin((time / Blink + luck) * MathF.Tau), 2) };
            middle += fly.Position / all.Length;
        }
        if (all.Length > 0) Glow.Transform.Position = Vector3.Lerp(middle, lead, 0.5f);
    }
}

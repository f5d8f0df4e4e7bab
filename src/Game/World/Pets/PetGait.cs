namespace Korrin.World;

/// Animates a four-legged body: trot, gallop or flight, depending on how it moves. The unit's own animation values are made for two legs.
public sealed class PetGait : SceneComponent
{
    /// Metres a second at which the pet gallops, and the most by which its speed changes in a second.
    private const float GallopSpeed = 8;
    private const float Pickup = 30;

    /// Metres above the ground from which the pet flies.
    private const float Aloft = 0.5f;
    private static readonly NameId IsInAir = "IsInAir";
    private static readonly NameId WalkSpeed = "WalkSpeed";

    private Animator? _animator;
    private Vector3 _last;
    private float _speed;

    protected override void OnEnabled() => _last = Transform.Position;

    protected override void OnLateFrame()
    {
        if (Clock.Delta <= 0)
            return;
        var at = Transform.Position;
        _speed = float.MoveTowards(_speed, MathF.Min((at - _last).Flat.Length() / Clock.Delta, GallopSpeed), Pickup * Clock.Delta);
        _last = at;
        if (_animator is not { IsAlive: true })
            _animator = Find<Animator>(In.AllChildren);
        _animator?.Set(WalkSpeed, _speed / GallopSpeed);
        _animator?.Set(IsInAir, !Physics.Cast(new(at + Vector3.Up * Aloft, Vector3.Down), 2 * Aloft, PetRoom.Things, out _));
    }
}

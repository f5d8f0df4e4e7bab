namespace Korrin.World;

/// Lets four feet trot, gallop or fly as their body is moved. A unit tells its skin only what two legs would do.
public sealed class PetGait : SceneComponent
{
    /// Metres a second at which it gallops, and by which its pace changes in a second at most.
    private const float GallopSpeed = 8;
    private const float Pickup = 30;

    /// Metres above the ground from which on it flies.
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

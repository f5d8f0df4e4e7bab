/*
 * Holds a position and a rotation constraint for each limb and one more for the look, which
 * callers fetch and set. Each frame first advances them all by the frame's time, then writes the
 * results to the animator.
 */
namespace Korrin.Units.Animation;

/// Passes its constraints to the animator on the same object in every frame.
public sealed class UnitIK : SceneComponent, IUnitIK
{
    private static readonly Limb[] Limbs = Enum.GetValues<Limb>();

    /// <summary>
    /// Indexed by the number of the limb, so the values of Limb must run from 0 without gaps.
    /// </summary>
    private readonly IKPositionConstraint[] _positions = [.. Limbs.Select(limb => new IKPositionConstraint(limb))];
    private readonly IKRotationConstraint[] _rotations = [.. Limbs.Select(limb => new IKRotationConstraint(limb))];
    private Animator? _animator;

    public bool Enable { get; set; }
    /// <summary>
    /// Stands apart from the limbs' constraints: it feeds the animator's Look, and FreeAllPositions
    /// doesn't touch it.
    /// </summary>
    public IKPositionConstraint LookDirection { get; } = new(Limb.LeftFoot);

    public IKPositionConstraint GetPosition(Limb goal) => _positions[(int)goal];

    public IKRotationConstraint GetRotation(Limb goal) => _rotations[(int)goal];

    public void FreeAllPositions()
    {
        foreach (var position in _positions)
            position.SetWeight(0);
    }

    protected override void OnCreated() => _animator = Find<Animator>();

    protected override void OnFrame()
    {
        LookDirection.Advance(Clock.Delta);
        foreach (var position in _positions)
            position.Advance(Clock.Delta);
        foreach (var rotation in _rotations)
            rotation.Advance(Clock.Delta);
        if (_animator is null)
            return;
        _animator.Look = new(LookDirection.Position, LookDirection.Weight);
        foreach (var limb in Limbs)
        {
            var position = _positions[(int)limb];
            var rotation = _rotations[(int)limb];
            // Without Enable the goals get weight 0, but the constraints keep and advance their
            // own weights, which count again once it is on.
            _animator.Goal(limb) = new(
                new(position.Position, rotation.Rotation),
                Enable ? position.Weight : 0,
                Enable ? rotation.Weight : 0
            );
        }
    }
}

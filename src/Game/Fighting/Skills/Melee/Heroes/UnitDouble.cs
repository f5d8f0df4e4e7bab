/*
 * Builds a separate scene object with its own animator in the unit's skin, and changes its scale
 * over unslowed time. Growing and striking both run in `_change`. The double is destroyed either
 * at the end of `Strike` or by `Leave`, which stops the running routine first, so a blow still
 * pending is not dealt.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// A copy of a unit's figure that only plays animations. Slow motion does not slow it down.
public sealed class UnitDouble
{
    private readonly SceneObject _object = new("Double");
    private readonly CoroutineContainer _change = new();

    public UnitDouble(IUnit unit, Place place, Color tint, AnimatorTriggerInfo pose, IUnitAnimatorFactory skins)
    {
        _object.Transform.Place = place;
        Animator = skins.CreateUnitAnimator(unit.Skin, _object.Transform, unit.Animator.CharacterSkinId);
        Animator.Visuals.EnableOverlay(1, 1, tint, 0);
        _object.Find<Animator>(In.AllChildren)?.IsUnslowed = true;
        Animator.SetTrigger(pose);
    }

    public IUnitAnimator Animator { get; }
    public Vector3 Position => _object.Transform.Position;

    public void MoveTo(Vector3 place, Vector3 goal)
    {
        _object.Transform.Position = place;
        // Only the horizontal way counts, so the figure stays upright. If the goal lies straight
        // above or below, there is no direction and the old one is kept.
        if ((goal - place).Flat is { HasLength: true } way)
            _object.Transform.Forward = way;
    }

    public void Grow(float seconds) =>
        _change.Start(CoroutineExtention.UnslowedLerp(seconds, share => _object.Transform.LocalScale = new(MathF.Max(share, 0.01f))));

    /// Calls `hit` after a share of the blow's animation, and vanishes soon after.
    public void Strike(AnimatorTriggerInfo blow, float hitAfter, float vanishSeconds, Action hit) =>
        _change.Start(StrikeAndVanish(blow, hitAfter, vanishSeconds, hit));

    public void Leave()
    {
        _change.Stop();
        _object.Destroy();
    }

    private Routine StrikeAndVanish(AnimatorTriggerInfo blow, float hitAfter, float vanishSeconds, Action hit)
    {
        // Growing may not have finished, so the blow starts from full size.
        _object.Transform.LocalScale = Vector3.One;
        // The trigger returns the seconds to scale: with 2 seconds and a share of 0.25, `hit` is
        // called after 0.5 seconds.
        yield return Wait.UnslowedSeconds(Animator.SetTrigger(blow) * hitAfter);
        hit();
        yield return Wait.For(
            CoroutineExtention.UnslowedLerp(vanishSeconds, share => _object.Transform.LocalScale = new(MathF.Max(1 - share, 0.01f)))
        );
        _object.Destroy();
    }
}

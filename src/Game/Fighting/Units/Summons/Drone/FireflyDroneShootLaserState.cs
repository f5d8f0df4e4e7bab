/*
 * Draws the aiming laser in a coroutine that Enter starts and that runs on after the state is
 * left, following whatever State.Target holds until that is gone.
 */
namespace Korrin.Units;

/// Aims with a laser that grows from the gun to the target. The laser stays on the target while the drone continues.
public sealed class FireflyDroneShootLaserState(FireflyDroneState state, Ribbon laser) : FireflyDroneAbstractState(state)
{
    private const float MaxRayDistance = 100;
    private const float IntoTarget = 0.5f;

    private readonly CoroutineContainer _laserRoutine = new();

    public override void Enter() => _laserRoutine.Start(Shine());

    private Routine Shine()
    {
        laser.Count = 2;
        laser.IsOn = true;
        for (var time = 0f; laser.IsAlive && State.Target is { IsExist: true } target; time += Clock.Delta)
        {
            var from = State.Drone.Gun.Position;
            var way = (target.Animator.Bones.GetBone(HumanBone.Chest).Position - from).Normalized;
            // The beam ends 0.5 metres past the surface that it hits, or at 100 metres if it hits
            // nothing.
            var length = Physics.Cast(new(from, way), MaxRayDistance, Model.LaserLayerMask, out var hit)
                ? hit.Distance + IntoTarget
                : MaxRayDistance;
            var share = (time / Model.ReachTargetLaserDuration).Clamped01;
            laser.SetPoint(0, from);
            // Squaring makes the beam start slowly: after 0.2 of 0.4 seconds the share is 0.5 and
            // the length a quarter.
            laser.SetPoint(1, from + way * (length * share * share));
            yield return Wait.Frame;
        }
        if (laser.IsAlive)
            laser.IsOn = false;
    }
}

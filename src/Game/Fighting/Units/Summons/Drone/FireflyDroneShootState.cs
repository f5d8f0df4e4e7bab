/*
 * Fires at the shared target on entry and records the time from which the reload is counted, for
 * plain shots and rockets alike.
 */
namespace Korrin.Units;

/// Shoots once, then continues.
public class FireflyDroneShootState(FireflyDroneState state) : FireflyDroneAbstractState(state)
{
    public override void Enter()
    {
        State.LastShotTime = Clock.Now;
        Shoot(Model.ShotData, Model.ExtraDamage);
    }

    protected Projectile Shoot(StunTurretShotData shot, float extraDamage)
    {
        var damage = new DamageObject(shot.Damage) { TemporaryData = { Inflictor = State.Owner, Priority = Model.BreakPriority } };
        damage.Data.Damage += extraDamage;
        return shot.Fire(State.Drone.Gun, State.Target!, damage);
    }
}

public sealed class FireflyDroneRocketShootState(FireflyDroneState state) : FireflyDroneShootState(state)
{
    public override void Enter()
    {
        // Clearing the request keeps the machine from firing again on its account.
        State.NeedToShootRocket = false;
        // A rocket also delays the next plain shot by ReloadTime.
        State.LastShotTime = State.LastRocketShotTime = Clock.Now;
        Shoot(Model.RocketData, 0).SetExplosionEffect(Model.RocketExplosionEffectId);
    }
}

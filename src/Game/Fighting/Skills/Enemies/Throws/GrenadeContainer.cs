/*
 * Deals the splash damage of a thrown grenade when it breaks. SetSplashDamage has to be called
 * before that, since the radius is 0 until then.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Damages everybody around except the thrower's friends.
public sealed class GrenadeContainer : AbstractThrowableContainer
{
    private DamageObject _splashDamage = new();
    private float _splashRadius;

    public void SetSplashDamage(DamageObject damage, float radius)
    {
        _splashDamage = damage;
        _splashRadius = radius;
    }

    protected override void BreakContainer(Vector3 position)
    {
        if (!Receiver.IsExist)
            return;
        // The last argument is the team to spare: Enemy for an enemy thrower, Player for a thrower
        // of any other team.
        var hurt = UnitUtils.GetTargetsOnGround(
            position,
            _splashRadius,
            [Receiver],
            Receiver.Team == UnitTeam.Enemy ? UnitTeam.Enemy : UnitTeam.Player
        );
        if (hurt.Count > 0)
            Receiver.CombatManager.SendDamage(_splashDamage, hurt);
    }
}

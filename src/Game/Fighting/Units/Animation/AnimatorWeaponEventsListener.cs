/*
 * Passes an animation event on to the weapon that the unit holds at that moment, and does nothing
 * without a living one.
 */
namespace Korrin.Units.Animation;

/// Fires the held weapon at events of an animation.
public sealed class AnimatorWeaponEventsListener : SceneComponent
{
    private IWeaponsManager? _weaponsManager;

    /// <summary>
    /// Searches the parents again only when the stored manager is missing or no longer alive.
    /// </summary>
    private IWeaponsManager? WeaponsManager =>
        _weaponsManager.IsAlive ? _weaponsManager : _weaponsManager = Find<IWeaponsManager>(In.Parents);

    public void ShootEffects()
    {
        if (WeaponsManager?.CurrentWeapon is { IsAlive: true } weapon)
            weapon.ShootEffects();
    }
}

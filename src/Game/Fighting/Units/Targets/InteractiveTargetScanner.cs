/*
 * Drives the target search from the game's tick. While enabled, it waits for the cooldown and then
 * either searches around the hero or, if the hero has no interactive target skill, clears the
 * target. Disable also clears the target, which lifts a lock.
 */
namespace Korrin.Units;

public interface IInteractiveTargetScanner
{
    void Enable();
    void Disable();
}

/// Searches for the target several times a second while the game is running.
public sealed class InteractiveTargetScanner(
    IInteractiveTargetProvider targetProvider,
    IPlayerProvider playerProvider,
    IInteractiveTargetSearchConfig searchConfig
) : IInteractiveTargetScanner, ITick
{
    private float _currentCooldown;
    private bool _isEnabled;

    public void Enable() => _isEnabled = true;

    public void Disable()
    {
        _isEnabled = false;
        targetProvider.ClearCurrentTarget();
    }

    public void Tick()
    {
        // Time also adds up while disabled, so a search can follow soon after Enable. With a
        // cooldown of 0.2 and ticks of 0.06, the fourth tick searches, and the surplus of 0.04 is
        // dropped.
        _currentCooldown += Clock.Delta;
        if (!_isEnabled || Clock.Delta <= 0 || _currentCooldown < searchConfig.TargetUpdateCooldown)
            return;
        // Reset before the hero is checked, so a missing hero costs a full cooldown.
        _currentCooldown = 0;
        if (playerProvider is not { IsUnitExist: true, Unit: { } player })
            return;
        if (CastsSpells(player))
            targetProvider.SearchForTarget(player.Body);
        else if (targetProvider.HasTarget)
            targetProvider.ClearCurrentTarget();
    }

    /// Whether the hero has spells. Other heroes don't need the markers.
    private static bool CastsSpells(IUnit hero)
    {
        if (hero.CombatManager.ActiveSkills is not { AllSkills: var skills })
            return false;
        for (var i = 0; i < skills.Count; i++)
            if (skills[i] is IInteractiveTargetSkill)
                return true;
        return false;
    }
}

public static class InteractiveTargetSearchBindingUtility
{
    public static void BindInteractiveTargetServices(Container container)
    {
        container.Bind<InteractiveTargetProvider>();
        container.Bind<InteractiveTargetScanner>();
    }
}

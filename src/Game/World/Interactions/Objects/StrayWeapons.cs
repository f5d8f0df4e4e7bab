namespace Korrin.World;

/// Offers the player the weapon that an enemy has lost beside his hero, and to throw it away again.
public sealed class StrayWeapons(IPlayerProvider playerProvider, IInteractableButtonsService buttons) : ITick
{
    private const string Skill = "Skills/Heroes/TakeWeapon";

    /// Metres from the hero at which a weapon that he has thrown away disappears.
    private const float FarOff = 60;

    private static readonly LocalizationId PickUp = new("interaction/PickUp");
    private static readonly LocalizationId ThrowAway = new("interaction/ThrowAway");

    private readonly List<WeaponController> _thrown = [];
    private WeaponPreset? _taken;
    private WeaponController? _offered;
    private IInteractableButton? _button;

    public void Tick()
    {
        RemoveFarWeapons();
        var offered = FindWeapon();
        if (offered != _offered)
            Offer(offered);
    }

    /// Drops the weapon that this hero has taken, so that the next one finds it there.
    public void LeaveBehind(IUnit hero)
    {
        if (hero.Weapons.CurrentWeapon is { } held && held.Preset == _taken)
            hero.Weapons.DropCurrentWeapon(destroy: false, Vector3.Zero, startTriggers: false);
        Remember(hero);
        Offer(null);
    }

    private void Offer(WeaponController? offered)
    {
        _offered = offered;
        if (_button is { } old)
            buttons.RemoveButton(old);
        _button = offered is null
            ? null
            : new SimpleInteractionButton(
                Use,
                new PointOfInterestTransformPositionProvider(offered.Transform),
                offered.IsEquipped ? ThrowAway : PickUp,
                givesWay: true
            );
        if (_button is { } button)
            buttons.AddButton(button);
    }

    private void Remember(IUnit hero)
    {
        if (hero.Weapons.LastDroppedWeapon is { IsExist: true } thrown && !_thrown.Contains(thrown))
            _thrown.Add(thrown);
    }

    private void RemoveFarWeapons()
    {
        if (playerProvider.Unit is not { IsActive: true } hero)
            return;
        Remember(hero);
        for (var i = _thrown.Count - 1; i >= 0; i--)
        {
            if (_thrown[i].IsExist && Vector3.Distance(_thrown[i].Transform.Position, hero.Body.Position) <= FarOff)
                continue;
            if (_thrown[i].IsExist)
                _thrown[i].SceneObject.Destroy();
            _thrown.RemoveAt(i);
        }
    }

    /// The weapon that the hero has taken here, otherwise one at his feet. The hero's own weapon is never offered for throwing away.
    private WeaponController? FindWeapon()
    {
        if (
            playerProvider.Unit is not { IsActive: true, CanUseSkill: true, CanMove: true, State.IsOnGround: true } hero
            || hero.State is { IsCinematicPlaying: true } or { DisableSkillInput: true }
            || hero.CombatManager.ActiveSkills is not { HasRunningSkill: false }
        )
            return null;
        if (hero.Weapons.CurrentWeapon is { } held)
            return held.Preset == _taken ? held : null;
        return hero.Weapons.WeaponsAround.FirstOrDefault(static weapon => !weapon.IsEquipped);
    }

    private Task Use()
    {
        if (_offered is { IsAlive: true } weapon && playerProvider.Unit is { } hero)
        {
            _taken = weapon.Preset;
            hero.Launch(Assets.Load<ActiveSkillModel>(Skill));
        }
        return Task.CompletedTask;
    }
}

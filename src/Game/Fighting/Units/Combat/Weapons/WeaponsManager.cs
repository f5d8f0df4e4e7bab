/*
 * Creates weapons from presets, attaches them to hand bones and tracks the held, the dropped and
 * the nearby ones in three lists. Equipping copies the preset's template into the hand, sets the
 * pose, swaps skills and counter reactions, then applies attributes and raises ReplaceWeapon.
 * Dropping takes these back and either destroys the weapon or leaves it to physics. The nearby
 * list is filled by the body's trigger while the component is enabled, and pruned by distance.
 * Construct supplies the camera and the container for the created objects.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

/// Puts weapons into a unit's hands. The settings from a weapon are removed when another one replaces it.
public sealed class WeaponsManager : UnitSceneComponent, IWeaponsManager
{
    /// The family of skills that pick up and drop weapons. They do not control the pose of the arms.
    private const string InteractionFamily = "Interaction";

    /// Metres from the line between feet and head, a little more than the trigger of a weapon reaches. What lies farther off is forgotten.
    private const float Around = 1.6f;

    private readonly List<WeaponController> _equippedWeapons = [];
    private readonly List<WeaponController> _lastDroppedWeapons = [];
    private readonly List<WeaponController> _weaponsAround = [];
    private ICameraManager? _cameraManager;
    private Container? _container;

    public event Action<WeaponController?, WeaponController?>? ReplaceWeapon;
    public event Action<WeaponController>? Dropped;

    public bool IsEquipped => _equippedWeapons.Count > 0;
    public WeaponController? CurrentWeapon => _equippedWeapons.LastOrDefault();
    public WeaponController? LastDroppedWeapon => _lastDroppedWeapons.LastOrDefault();

    public IReadOnlyList<WeaponController> WeaponsAround
    {
        get
        {
            // Pruned on reading, because the unit or a weapon may have moved since the last
            // trigger. The caller gets the live list, which later calls change.
            ForgetGone();
            return _weaponsAround;
        }
    }

    public void Construct(ICameraManager cameraManager, Container container)
    {
        _cameraManager = cameraManager;
        _container = container;
    }

    public void EquipWeapon(WeaponPreset? weapon)
    {
        if (weapon is null || Unit.Animator is null)
            return;
        Unit.State.Attributes.TryApply(EquippedWeapon);
        // Must be read before CreateInstance, which appends the new weapon and so changes
        // CurrentWeapon.
        var previous = CurrentWeapon;
        var instance = CreateInstance(weapon);
        Animate(instance, startTriggers: true);
        // The previous weapon stays in the list of held weapons, but its skills go, so that only
        // the last weapon's settings are in force.
        RemoveSkillsOf(previous?.Preset);
        AddSkillsOf(weapon);
        // A preset without a template for its hands ends here: the pose is that of bare hands and
        // the skills are swapped, but no event is raised.
        if (instance is null)
            return;
        Unit.State.Attributes.TryApply([AttributeOf(weapon), EquippedWeapon]);
        ReplaceWeapon?.Invoke(instance, previous);
    }

    public void EquipWeapon(WeaponController? weapon)
    {
        if (!weapon.IsAlive)
            return;
        // Otherwise LastDroppedWeapon could still return the weapon that is destroyed below.
        _lastDroppedWeapons.Remove(weapon);
        EquipWeapon(weapon.Preset);
        weapon.SceneObject.Destroy();
        ForgetGone();
    }

    public WeaponController? DropCurrentWeapon(bool destroy, Vector3 force, bool startTriggers)
    {
        if (CurrentWeapon is not { } weapon)
            return null;
        // Removed first, so that CurrentWeapon below means the weapon that remains. With A and B
        // held, dropping B makes A current, and A's skills are added again.
        _equippedWeapons.Remove(weapon);
        if (!weapon.IsExist)
            return null;
        if (weapon.Preset is { } preset)
            Unit.State.Attributes.TryRemove(AttributeOf(preset));
        Unit.State.Attributes.TryRemove(EquippedWeapon);
        Unit.Animator.SetWeaponType(WeaponEquipType.Hands, startTriggers);
        // The styles are put back only if the dropped weapon's preset brings its own; otherwise
        // the bare-hands pose from the line above stays.
        if (weapon.Preset is { UseWeaponSettings: true })
            AnimateCurrent(startTriggers);
        RemoveSkillsOf(weapon.Preset);
        AddSkillsOf(CurrentWeapon?.Preset); // afterwards, because both weapons may give the same skills
        // Raised before the weapon is destroyed or detached, so handlers still find it in the
        // hand.
        Dropped?.Invoke(weapon);
        if (destroy)
        {
            weapon.SceneObject.Destroy();
            return null;
        }
        weapon.SceneObject.Layer = UnitUtils.DefaultLayer;
        // The setter detaches the weapon and makes its body non-kinematic. This has to come before
        // the push, since a kinematic body does not react to forces.
        weapon.IsEquipped = false;
        weapon.RigidBody?.Push(force);
        _lastDroppedWeapons.Add(weapon);
        return weapon;
    }

    public void CleanDroppedWeapon()
    {
        // A dropped weapon may have been destroyed elsewhere in the meantime, hence the check for
        // each one.
        foreach (var weapon in _lastDroppedWeapons)
            if (weapon.IsExist)
                weapon.SceneObject.Destroy();
        _lastDroppedWeapons.Clear();
    }

    /// <summary>
    /// The copy is not entered in any list here, so the caller has to keep it and pass it to
    /// DestroyObject when done.
    /// </summary>
    public SceneObject? InstanceEmptyPrefabInHand(Transform parent, SceneObject? template)
    {
        if (!template.IsAlive)
            return null;
        var thing = template.Copy(parent: parent, services: _container);
        thing.IsActive = true;
        return thing;
    }

    public void DestroyObject(SceneObject thing) => thing.Destroy();

    /// <summary>
    /// Affects only the weapons held at this moment; one that is equipped later starts out visible.
    /// </summary>
    public void SetWeaponsVisibility(bool state)
    {
        foreach (var weapon in _equippedWeapons)
            if (weapon.IsExist)
                weapon.SceneObject.IsActive = state;
    }

    protected override void OnEnabled()
    {
        Unit.Body.TriggerInvoked += Notice;
        if (Unit.Animator is not null && IsEquipped)
            AnimateCurrent(startTriggers: false);
    }

    /// Attaches the weapons when the unit starts. They are created earlier, when the body has no bones yet.
    protected override void OnStarted()
    {
        foreach (var weapon in _equippedWeapons)
            if (weapon is { IsExist: true, Preset: { } preset })
                weapon.Transform.AttachTo(HandOf(preset), weapon.Transform.LocalPlace);
    }

    protected override void OnDisabled() => Unit.Body.TriggerInvoked -= Notice;

    /// <summary>
    /// Returns null if the preset has no template for its hands, and throws if the copied template
    /// carries no WeaponController.
    /// </summary>
    private WeaponController? CreateInstance(WeaponPreset preset)
    {
        if (preset.TemplateInHand is not { } template)
            return null;
        var thing = template.Copy(parent: HandOf(preset), services: _container);
        var weapon =
            thing.Find<WeaponController>()
            ?? throw new InvalidOperationException($"{template.Name} is in {preset} but has no weapon on it.");
        // Scales all axes by the body's vertical scale: a weapon of scale 1 on a body with Y scale
        // 1.5 becomes 1.5.
        thing.Transform.LocalScale *= Unit.Body.Transform.LocalScale.Y;
        thing.Layer = UnitUtils.WeaponLayer;
        thing.IsActive = true;
        weapon.SetPreset(preset);
        // Turns off gravity and both colliders, so that the weapon follows the hand and its
        // trigger does not announce it to units.
        weapon.IsEquipped = true;
        weapon.SetCamera(_cameraManager?.MainCamera);
        _equippedWeapons.Add(weapon);
        return weapon;
    }

    /// <summary>
    /// Tries the bone named in the preset, then the standard hand bone if that name is empty or not
    /// found. With TryGetWeaponBone, a bone named after the result is preferred if it exists:
    /// "Palm" leads to "Palm_WeaponBone". Two-handed weapons go to the right hand.
    /// </summary>
    private Transform HandOf(WeaponPreset preset)
    {
        var bones = Unit.Animator.Bones;
        var name = preset.IsHeldRight ? preset.RightHandBone : preset.LeftHandBone;
        var hand =
            (name == "" ? null : bones.GetBone(name)) ?? bones.GetBone(preset.IsHeldRight ? HumanBone.RightHand : HumanBone.LeftHand);
        return preset.TryGetWeaponBone && bones.GetBone($"{hand.SceneObject.Name}_WeaponBone") is { } own ? own : hand;
    }

    /// Sets the pose of the arms for the weapon, except while a skill controls them.
    private void Animate(WeaponController? weapon, bool startTriggers)
    {
        if (weapon?.Preset is not { } preset)
        {
            Unit.Animator.SetWeaponType(WeaponEquipType.Hands, startTriggers);
            return;
        }
        // With no running skill the pattern does not match, so the pose is set. A preset without
        // its own settings leaves styles and arms as they are.
        if (Unit.CombatManager?.ActiveSkills?.RunningSkill is { Family: not InteractionFamily } || !preset.UseWeaponSettings)
            return;
        Unit.Animator.SetStyles(preset.SettingsForUnit.RelaxStyle, false);
        Unit.Animator.SetStyles(preset.SettingsForUnit.BattleStyle, startTriggers);
        Unit.Animator.SetWeaponType(preset.EquipType, startTriggers);
    }

    /// Sets the pose of the arms for the held weapon; with empty hands that of the unit's preset.
    private void AnimateCurrent(bool startTriggers)
    {
        if (IsEquipped)
        {
            Animate(CurrentWeapon, startTriggers);
            return;
        }
        Unit.Animator.SetStyles(Unit.Stats.Preset.RelaxStyle, false);
        Unit.Animator.SetStyles(Unit.Stats.Preset.BattleStyle, startTriggers);
    }

    /// <summary>
    /// Tests the same flag as RemoveSkillsOf, so that whatever a preset adds is also taken away
    /// with it. Keep the two methods symmetrical.
    /// </summary>
    private void AddSkillsOf(WeaponPreset? preset)
    {
        if (preset is not { UseWeaponSettings: true, SettingsForUnit: var unitSettings })
            return;
        foreach (var skill in unitSettings.PassiveSkills)
            Unit.CombatManager.PassiveSkills?.Add(skill);
        foreach (var counter in unitSettings.CounterReactions?.CounterReactions ?? [])
            Unit.CombatManager.CounterReactions?.Add(counter);
    }

    private void RemoveSkillsOf(WeaponPreset? preset)
    {
        if (preset is not { UseWeaponSettings: true, SettingsForUnit: var unitSettings })
            return;
        foreach (var skill in unitSettings.PassiveSkills)
            Unit.CombatManager.PassiveSkills?.Remove(skill);
        foreach (var counter in unitSettings.CounterReactions?.CounterReactions ?? [])
            Unit.CombatManager.CounterReactions?.Remove(counter);
    }

    /// <summary>
    /// Any type other than Range counts as melee.
    /// </summary>
    private static UnitAttribute AttributeOf(WeaponPreset preset) =>
        preset.WeaponType == WeaponType.Range ? EquippedRangeWeapon : EquippedMeleeWeapon;

    /// <summary>
    /// The pattern passes over objects without a weapon and weapons that someone holds. The list is
    /// checked because the trigger can report the same weapon more than once.
    /// </summary>
    private void Notice(SceneObject thing)
    {
        ForgetGone();
        if (thing.Find<WeaponController>() is { IsEquipped: false } weapon && !_weaponsAround.Contains(weapon))
            _weaponsAround.Add(weapon);
    }

    /// <summary>
    /// No event here reports that a weapon has left the trigger, so distance decides when it is
    /// dropped from the list.
    /// </summary>
    private void ForgetGone() => _weaponsAround.RemoveAll(weapon => !weapon.IsExist || !IsAround(weapon.Transform.Position));

    /// <summary>
    /// Measures from the nearest point of the body's upright axis, so height along the body does
    /// not count. For a body 2 high, a weapon 1.5 to the side at height 1 is around, and one 1.7 to
    /// the side is not.
    /// </summary>
    private bool IsAround(Vector3 place)
    {
        var feet = Unit.Body.Position;
        var nearest = VectorUtility.GetClosestPointOnLine(place, feet, feet + Vector3.Up * Unit.Body.Height);
        return Vector3.Distance(place, nearest) <= Around;
    }
}

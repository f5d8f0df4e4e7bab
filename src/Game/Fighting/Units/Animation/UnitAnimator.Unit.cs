/*
 * Ties the animator to its unit while the component is enabled. OnEnabled starts the idle loop and
 * subscribes to damage, equipment and attributes; the handlers then update ActiveRenderers, the
 * driver's parameters and the special idle. OnCreated must have run before, since it finds Unit
 * and makes the two idle delegates. Skins without a unit get their renderers but no subscriptions.
 */
using static Korrin.Units.Animation.UnitAnimatorUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.Animation;

/// Changes the figure when the state of the unit changes.
public sealed partial class UnitAnimator
{
    /// <summary>
    /// Kept so that OnDisabled detaches from the same objects that OnEnabled attached to, even if
    /// the unit has others by then.
    /// </summary>
    private IWeaponsManager? _weapons;
    private IUnitEquipment? _equipment;

    protected override void OnEnabled()
    {
        Idle.StartExecutor(
            () => CurrentStyle is { HasSpecialIdle: true },
            CanStartSpecialIdle,
            _startSpecialIdle!,
            () => Unit?.CombatManager?.ActiveSkills is { HasRunningSkill: true },
            _resetToIdleStyle!
        );
        if (Unit is { } unit)
        {
            unit.Events?.Subscribe<TakeDamageSignal>(TakeDamage);
            _weapons = unit.Weapons;
            _equipment = unit.Equipment;
            _weapons?.ReplaceWeapon += OnEquipWeapon;
            _equipment?.OnEquipmentUpdate += FindActiveRenderers;
        }
        // Comes before the attribute handlers below, because they work on ActiveRenderers.
        FindActiveRenderers();
        if (Unit?.State is not { } state)
            return;
        state.Attributes.OnAttributesChanged += AttributesChanged;
        WhileEnabled(state.Attributes.Subscribe(Ghost, MakeGhost));
        WhileEnabled(state.Attributes.Subscribe(Invisible, isInvisible => Visuals.ApplyVisibility(ActiveRenderers, !isInvisible)));
        WhileEnabled(state.Attributes.Subscribe(Mounted, isMounted => Driver.SetBool(IsMountedParameterHash, isMounted)));
        // Catches up with what changed while the handler was detached, including styles that
        // SetStyles stored while the skin was inactive.
        AttributesChanged();
    }

    protected override void OnDisabled()
    {
        Idle.StopExecutor();
        Unit?.State?.Attributes.OnAttributesChanged -= AttributesChanged;
        _weapons?.ReplaceWeapon -= OnEquipWeapon;
        _equipment?.OnEquipmentUpdate -= FindActiveRenderers;
        Unit?.Events?.Unsubscribe<TakeDamageSignal>(TakeDamage);
    }

    private void TakeDamage(TakeDamageSignal signal)
    {
        if (signal.IsInterrupt)
            HandleAction();
    }

    private void OnEquipWeapon(WeaponController? weapon, WeaponController? previous) => FindActiveRenderers();

    /// Finds what can be seen, so that new parts hide and fade like the rest.
    private void FindActiveRenderers()
    {
        ActiveRenderers = Visuals.FindActiveRenderers();
        Find<Highlight>()?.Refresh();
        if (Unit?.State is not { } state)
            return;
        foreach (var renderer in ActiveRenderers)
            renderer.IsNeeded = Unit.Team == UnitTeam.Enemy; // an enemy that hides the hero is drawn as dots instead of vanishing
        // A fresh list may hold renderers that missed the last attribute change, so hiding and
        // ghosting are applied again.
        if (state.Attributes.Has(Invisible))
            Visuals.ApplyVisibility(ActiveRenderers, false);
        if (state.Attributes.Has(Ghost))
            MakeGhost(true);
    }

    private void MakeGhost(bool isGhost)
    {
        if (Unit is { Team: UnitTeam.Player })
            Visuals.ApplyGhost(ActiveRenderers, isGhost);
    }

    private void AttributesChanged()
    {
        var attributes = Unit!.State.Attributes;
        Driver.SetBool(CrouchAnimationKey, attributes.Has(Crouch));
        // During a cinematic or on a pillar the idle and move numbers stay as they are; the change
        // that removes the last such attribute refreshes them.
        if (!attributes.HasAny(BlockRefreshStyleAttributes))
            RefreshStyle();
        if (!CanStartSpecialIdle())
            Idle.CancelSpecialIdle(_resetToIdleStyle);
    }

    /// <summary>
    /// Serves as the start condition of the idle loop and, in AttributesChanged, as the test for
    /// cancelling. A preset without a condition passes, since null != false; a missing unit or
    /// preset fails.
    /// </summary>
    private bool CanStartSpecialIdle() =>
        Unit is not null && Driver.Preset is { } preset && preset.CanStartIdleAnimation?.IsPassed(Unit) != false;
}

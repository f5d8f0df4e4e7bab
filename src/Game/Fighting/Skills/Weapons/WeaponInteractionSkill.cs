/*
 * Lets a unit throw away the weapon it holds or take one from the ground. The sequence chooses by
 * whether a weapon is equipped, then Do either plays an animation, whose event performs the action
 * through AnimatorEventsListener, or performs it directly. Units other than the player get the bot
 * variant, which only picks up and first runs to the weapon, holding ForceMoving until the skill
 * is finalized.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WeaponInteractionSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo DropAnimation { get; init; } = new();
    public float DropForce { get; init; }

    /// The upward part of the throw.
    public float DropVerticalForce { get; init; }
    public AnimatorTriggerInfo PickUpAnimation { get; init; } = new();

    /// Whether it also picks up weapons that other units have dropped.
    public bool PickUpStrangeWeapon { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container)
    {
        var configs = container.Get<IConfigProviderService>();
        return unit.IsPlayer() ? new WeaponInteractionSkill(unit, this, configs) : new BotWeaponInteractionSkill(unit, this, configs);
    }
}

/// Drops the weapon in the unit's hands, or picks up one from the ground.
public class WeaponInteractionSkill(IUnit unit, WeaponInteractionSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<WeaponInteractionSkillModel>(unit, model, configs)
{
    protected IWeaponsManager Weapons => Unit.Weapons;
    protected bool HasOwnWeaponLying => IsLying(Weapons.LastDroppedWeapon);
    /// <summary>
    /// Despite the name, this is also true without PickUpStrangeWeapon when the unit's own last
    /// dropped weapon is among those around.
    /// </summary>
    protected bool CanPickUpStrangeWeapon =>
        Weapons.WeaponsAround.Count > 0
        && (Data.PickUpStrangeWeapon || Weapons.LastDroppedWeapon is { } own && Weapons.WeaponsAround.Contains(own));
    protected virtual WeaponController? WeaponToPickUp => Weapons.WeaponsAround.FirstOrDefault(IsLying);

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState) && (Weapons.IsEquipped || CanPickUpStrangeWeapon || HasOwnWeaponLying);

    protected override void OnUse(ButtonState buttonState)
    {
        RegisterAnimatorEvents();
        base.OnUse(buttonState);
    }

    protected override Routine SkillSequence()
    {
        // The hands are checked only after this frame. IsAvailable also accepts an own weapon that
        // lies outside WeaponsAround; WeaponToPickUp may then be null, and the skill interrupts
        // itself.
        yield return Wait.Frame;
        if (Weapons.IsEquipped)
            yield return Wait.For(Do(Data.DropAnimation, DropWeapon));
        else if (WeaponToPickUp is not null)
            yield return Wait.For(Do(Data.PickUpAnimation, PickUpWeapon));
        else
            Interrupt();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.THROW)
            DropWeapon();
        else if (eventName == AnimatorEventsConfig.PICKUP)
            PickUpWeapon();
    }

    /// Plays the animation, whose event triggers the action. Without an animation the action happens at once.
    protected Routine Do(AnimatorTriggerInfo animation, Action action)
    {
        // The action argument serves only the branch without an animation. With one, nothing is
        // dropped or picked up unless the animation raises its event.
        if (animation.ParameterName != "")
            yield return Wait.For(StartTrigger(animation));
        else
        {
            action();
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// The weapon is looked up again at this moment, so it can differ from the one the sequence saw
    /// before the animation.
    /// </summary>
    protected void PickUpWeapon() => Weapons.EquipWeapon(WeaponToPickUp);

    protected static bool IsLying(WeaponController? weapon) => weapon is { IsExist: true, IsEquipped: false };

    private void DropWeapon()
    {
        // DropForce scales the upward part too: with a level forward direction, a force of 4 and a
        // vertical part of 0.5 give 4 forward and 2 up.
        var way = Unit.Body.Forward + Vector3.Up * Data.DropVerticalForce;
        Weapons.DropCurrentWeapon(destroy: false, way * Data.DropForce, startTriggers: true);
    }
}

/// Walks to its weapon first.
public sealed class BotWeaponInteractionSkill(IUnit unit, WeaponInteractionSkillModel model, IConfigProviderService configs)
    : WeaponInteractionSkill(unit, model, configs)
{
    private const float Reach = 0.8f;

    /// <summary>
    /// Its own weapon comes first, even when others are nearer.
    /// </summary>
    protected override WeaponController? WeaponToPickUp =>
        HasOwnWeaponLying ? Weapons.LastDroppedWeapon
        : Data.PickUpStrangeWeapon ? base.WeaponToPickUp
        : null;

    /// <summary>
    /// Leaves out the base check, so the button state plays no part, and a bot with a weapon in its
    /// hands cannot use the skill.
    /// </summary>
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        Family == family && !IsRunning && !Weapons.IsEquipped && (CanPickUpStrangeWeapon || HasOwnWeaponLying);

    protected override Routine SkillSequence()
    {
        yield return Wait.Frame;
        if (Weapons.IsEquipped || WeaponToPickUp is not { } weapon)
        {
            Interrupt();
            yield break;
        }
        Unit.State.Attributes.TryApply(ForceMoving);
        // The run also ends when the weapon vanishes or somebody equips it. The distance includes
        // height.
        while (IsLying(weapon) && Vector3.Distance(Unit.Body.Position, weapon.Transform.Position) > Reach)
        {
            // The AI movement takes a destination, whereas the plain movement takes a level
            // direction that must be worked out anew each frame.
            if (Unit.EnemyController is { } mind)
                mind.AIMovement.Move(weapon.Transform.Position, isRun: true);
            else
                Unit.Movement.Move((weapon.Transform.Position - Unit.Body.Position).ToHorizontalVector2().Normalized, isRun: true);
            yield return Wait.Frame;
        }
        Unit.Movement.StopMove();
        yield return Wait.Frame;
        yield return Wait.For(Do(Data.PickUpAnimation, PickUpWeapon));
    }

    protected override void FinalizeSkill()
    {
        // Done here rather than at the end of the sequence, so that an interrupted run does not
        // leave the unit with ForceMoving.
        Unit.State.Attributes.TryRemove(ForceMoving);
        base.FinalizeSkill();
    }
}

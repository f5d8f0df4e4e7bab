/*
 * Fires a series of shots, each with its own animation, and goes to another found target after
 * each. SkillSequence runs the series, while the projectiles leave on animation events through
 * Shoot. For a player the loop goes on if TryContinue has set _allowContinue during the current
 * shot; other units go on until ChargesCount. A weapon that the skill equipped is dropped in
 * FinalizeSkill.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class MultipleShootSkillModel : ActiveSkillModel
{
    /// The share of an animation after which the next shot may come.
    public float SkillDurationScale { get; init; } = 0.8f;

    /// The share of an animation after which a press counts.
    public float AllowContinueAfter { get; init; }

    /// The greatest number of shots in one use. It has nothing to do with MaxCharges.
    public int ChargesCount { get; init; } = 3;

    /// The animations of the shots; the last one goes on for all further ones.
    public required IReadOnlyList<AnimatorTriggerInfo> ShootAnimations { get; init; }
    public WeaponPreset? WeaponForEquip { get; init; }
    public IReadOnlyList<SingleWebShootData> Shoots { get; init; } = [];

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<MultipleShootSkill>(unit, this);
}

/// Shoots several times at the targets in turn. The player needs a press for each shot.
public sealed class MultipleShootSkill(IUnit unit, MultipleShootSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<MultipleShootSkillModel>(unit, model, configs)
{
    private const float WeaponReach = 10;

    private IUnit? _selectedTarget;
    private int _sequentialShotIndex;
    private bool _allowContinue;
    /// <summary>
    /// The clock time from which a press counts for the next shot.
    /// </summary>
    private double _allowedContinueTime;
    /// <summary>
    /// Stays null when the unit already held the weapon, so that FinalizeSkill does not drop it.
    /// </summary>
    private WeaponController? _weapon;

    /// <summary>
    /// The assignment comes last, so it happens when the press is valid and not too early. With an
    /// animation of 1 second, AllowContinueAfter 0.3 and SkillDurationScale 0.8, a press counts
    /// between 0.3 and 0.8 seconds; after that the loop has ended.
    /// </summary>
    public override bool TryContinue(ButtonState btnState) =>
        CanTriggerUse(btnState) && Clock.Now >= _allowedContinueTime && (_allowContinue = true);

    protected override void OnUse(ButtonState buttonState)
    {
        _selectedTarget = FirstTarget;
        _sequentialShotIndex = 0;
        // The press that started the skill pays for the first shot.
        _allowContinue = true;
        EquipWeapon();
        TryInitTarget(_selectedTarget);
        RegisterAnimatorEvents();
        Unit.Movement.StopMove();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        while (_allowContinue && _sequentialShotIndex < Data.ChargesCount)
        {
            // Cleared for a player before the wait, so each further shot needs a new press.
            _allowContinue = !Unit.IsPlayer();
            TurnTo(_selectedTarget);
            // Two animations and three shots use the indices 0, 1 and 1. The list must not be
            // empty.
            var duration = Unit.Animator.SetTrigger(Data.ShootAnimations[Math.Min(_sequentialShotIndex, Data.ShootAnimations.Count - 1)]);
            _allowedContinueTime = Clock.Now + duration * Data.AllowContinueAfter;
            yield return Wait.Seconds(duration * Data.SkillDurationScale);
            _sequentialShotIndex++;
            // A series begun without a target stays without one. If the list has become empty, the
            // current target is kept.
            if (_selectedTarget is null || FoundTargets.Count == 0)
                continue;
            // The remainder wraps round the list: with two targets found, the second shot goes to
            // index 1 and the third to index 0.
            TryInitTarget(_selectedTarget = FoundTargets[_sequentialShotIndex % FoundTargets.Count]);
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // There is no break, so several entries with the same event all fire together.
        foreach (var shot in Data.Shoots)
        {
            if (shot.EventName != eventName)
                continue;
            Shoot(shot);
            GlobalAudioPlayer.PlaySFX(shot.SpawnSound);
        }
    }

    protected override void FinalizeSkill()
    {
        _selectedTarget = null;
        if (_weapon is { IsExist: true } && Unit.Weapons.CurrentWeapon == _weapon)
            Unit.Weapons.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: false);
        _weapon = null;
        base.FinalizeSkill();
    }

    private bool IsInHand(WeaponPreset preset) => Unit.Weapons.CurrentWeapon is { IsExist: true } held && held.Preset == preset;

    private void EquipWeapon()
    {
        if (Data.WeaponForEquip is not { } preset || IsInHand(preset))
            return;
        Unit.Weapons.EquipWeapon(preset);
        _weapon = Unit.Weapons.CurrentWeapon;
    }

    private void Shoot(SingleWebShootData shot)
    {
        var movement = Shots.To(_selectedTarget, shot.ProjectileSpeed, shot.ProjectileRotationSpeed);
        // If the entry wants a weapon but none is in hand, the shot leaves from the bone below
        // instead.
        if (shot.SpawnAnchor.UseWeapon && Unit.Weapons.CurrentWeapon is { IsExist: true } weapon)
        {
            weapon.Shoot(shot.ProjectileKeyId, ConstructDamage(shot.Damage), movement, 0, WeaponReach);
            return;
        }
        if (WeaponController.SpawnProjectile(shot.ProjectileKeyId, ConstructDamage(shot.Damage), movement) is not { } projectile)
        {
            Log.Error($"Projectile with key {shot.ProjectileKeyId} not found!", this);
            return;
        }
        // The bone gives the place but the body gives the direction, so the hand's pose does not
        // turn the shot.
        var place = new Place(Unit.Animator.Bones.GetBone(shot.SpawnAnchor.Bone).Position, Quaternion.Look(UnitBody.Forward));
        projectile.StartMovement(place.Position, place.Rotation, stopOnHit: true);
        PoolsManager.Instance?.RetrieveElement<ProgressivePoolObject, Place>(
            shot.MuzzleFlashNameId,
            place,
            static (flash, place) => flash.Transform.Place = place
        );
    }
}

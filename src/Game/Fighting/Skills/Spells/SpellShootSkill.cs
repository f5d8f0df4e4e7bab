using Art.Cast;
using Korrin.Visuals;

namespace Korrin.Units.CoreUnit.Skills;

/// Shoots sparks from a wand, one for each press.
public sealed class SpellShootSkill(
    IUnit unit,
    SpellShootSkillModel model,
    IConfigProviderService configs,
    IInteractiveTargetProvider interactiveTargetProvider,
    EffectsPoolsManger effects
) : AbstractActiveSkill<SpellShootSkillModel>(unit, model, configs)
{
    private ComboModel _currentCombo = null!;

    /// The share of white in the colour of the sparks; the rest is the coat's colour.
    private const float ShareOfWhite = 0.35f;

    /// Metres within which a spark without a target is aimed at a breakable object.
    private const float ThingsWithin = 6;

    private IUnit? _shownTarget;
    private int _currentAttackIndex;
    private int _requestedShots;

    private IReadOnlyList<DamageObject> Shots => _currentCombo.Attacks;
    private bool CanShoot => _requestedShots >= _currentAttackIndex && _currentAttackIndex < Shots.Count;
    private bool CanRestartCombo => Data.CanRestartCombo && _currentAttackIndex >= Shots.Count && _requestedShots >= _currentAttackIndex;
    private WandWeapon? Wand => Unit.Weapons.CurrentWeapon as WandWeapon;

    /// The colour of the wand if it has one, otherwise the colour of the coat.
    private Color? SpellColor =>
        Wand is { OverrideSpellColor: true } wand ? wand.SpellColor
        : Unit.Animator.SkinTransform?.Find<Figure>()?.Costume is Wizard { Cloth.Color: var coat }
            ? Color.Blend(new(coat.X, coat.Y, coat.Z), Color.White, ShareOfWhite)
        : null;
    private InteractiveTargetPoint? Looked =>
        Data.HasCustomTargetSearch && interactiveTargetProvider.HasTarget ? interactiveTargetProvider.CurrentTarget : null;
    private IUnit? Target =>
        Looked?.Target.UnitTarget is { IsExist: true } looked ? looked : FoundTargets.FirstOrDefault(unit => unit.IsExist);

    /// A click counts when the button goes down: it may be let go only after the last shot has ended the skill.
    public override bool TryContinue(ButtonState btnState)
    {
        if (btnState != ButtonState.Press)
            return false;
        _requestedShots++;
        return _requestedShots <= Shots.Count || CanRestartCombo;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        _shownTarget = null;
        Begin();
        if (Unit.State is { IsOnGround: true, Mount: null })
            this.StickToGroundAsync().Forget();
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        TurnToTarget();
        while (CanShoot || CanRestartCombo)
        {
            if (!CanShoot)
                Begin();
            var shot = Shots[_currentAttackIndex];
            yield return Wait.Seconds(Unit.Animator.SetTrigger(shot.AttackTrigger) * Data.AnimationDurationScale);
            _currentAttackIndex++;
            TurnToTarget();
            for (var left = shot.Effects.SkillProlongation; left > 0 && !CanShoot; left -= Clock.Delta)
                yield return Wait.Frame;
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        foreach (var muzzle in Data.MuzzleEffectConfigs)
            if (muzzle.EventName == eventName && Wand is { } wand)
                ShowMuzzle(muzzle.MuzzleEffectPreset, wand);
        foreach (var spawn in Data.SpawnConfigs)
            if (spawn.EventName == eventName && _currentAttackIndex < Shots.Count)
                Shoot(spawn, Shots[_currentAttackIndex]);
    }

    private void Begin()
    {
        _currentCombo = RandomUtility.GetRandom(Data.ComboConfigs);
        _currentAttackIndex = 0;
        _requestedShots = 0;
    }

    private void TurnToTarget()
    {
        // The skill goes on as long as the player keeps pressing, so the targets found at its start may be beaten by now.
        if (Target is not { } current || current.HasAnyAttribute(UnitAttributesUtility.DeadAttributes))
            TrySearchTargets();
        if (Target is { } target)
        {
            TurnTo(target);
            Show(target);
        }
        else if (Looked is { Transform.IsAlive: true } looked)
            Unit.Movement.LookAtTarget(looked.Transform.Position, ignoreState: true);
        else
            TurnToThing(ThingsWithin);
    }

    /// Aims at a new target. The camera turns to the target when a skill starts, so the signal of the start is raised again for each
    /// further target.
    private void Show(IUnit target)
    {
        if (target == _shownTarget)
            return;
        var isFirst = _shownTarget is null;
        _shownTarget = target;
        TryInitTarget(target);
        if (!isFirst && Unit.IsPlayer())
            Unit.Events.Fire(new SkillStartSignal(this));
    }

    private void Shoot(SpellShootSkillModel.ProjectileSpawnConfig spawn, DamageObject shot)
    {
        var config = spawn.ProjectileConfig;
        var from = GetSpawnPoint(spawn);
        var target = Target;
        GlobalAudioPlayer.PlaySFXAtPosition(Data.SpellCastSoundKey, from);
        var damage = ConstructDamage(shot);
        var color = SpellColor;
        if (color is { } spellColor)
        {
            damage.Effects.HasSpellColor = true;
            damage.Effects.SpellColor = spellColor;
        }

        var direction =
            target is not null ? Unit.DirectionTo(target, from)
            : Looked is { } looked ? (looked.Point - from).Normalized
            : UnitBody.Forward;
        if (config.UseOnlyForwardMovement && direction.Y < 0)
            direction.Y = 0;
        var movement = config.MoveTo(target);
        if (config.MoveOverLedge(target, from) is { } over)
            (direction, movement) = over;
        var splash = config.HasSplash ? StatsStorage.GetStat(StatsUtility.ROCKET_SHOOT_SPLASH_RADIUS) : 0;
        var projectile = config.Shoot(Unit, damage, movement, from, direction, splash);
        if (color is { } tint)
            projectile?.SetColor(tint);
    }

    private Vector3 GetSpawnPoint(SpellShootSkillModel.ProjectileSpawnConfig spawn)
    {
        if (Wand is { } wand)
            return (wand.ProjectilePosition ?? wand.MuzzleFlash).Position;
        if (spawn.SpawnBones is not [{ } bone, ..])
            return UnitBody.ColliderCenter;
        return (
                bone.BoneName == "" ? Unit.Animator.Bones.GetBone(bone.HumanBodyBone) : Unit.Animator.Bones.GetBone(bone.BoneName)
            )?.Position
            ?? UnitBody.ColliderCenter;
    }

    private void ShowMuzzle(EffectId kind, WandWeapon wand)
    {
        var effect = effects.RetrieveElement<EffectPoolableElement, Transform>(
            kind,
            wand.EffectsParent ?? wand.ProjectilePosition ?? wand.MuzzleFlash,
            static (effect, tip) => effect.Transform.AttachTo(tip, Place.At(Vector3.Zero))
        );
        if (SpellColor is { } color)
            effect?.SetColor(color);
    }
}

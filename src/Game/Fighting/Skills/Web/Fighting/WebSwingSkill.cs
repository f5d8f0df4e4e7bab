/*
 * Plays a swing attack whose steps are timed by its animation. OnUse picks the target, listens to
 * the animator and starts SkillSequence, which switches gravity off, marks the unit as flying and
 * waits for a share of the animation. Meanwhile AnimatorEventsListener switches invulnerability,
 * the hit check and the web on and off. FinalizeSkill undoes all of this without asking which
 * events have come.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WebSwingSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo SwingTrigger { get; init; } = new();
    public DamageObject DamageObject { get; init; } = new();

    /// The share of the animation after which the skill is over.
    public float SkillDurationScale { get; init; } = 0.8f;

    /// The point that the thread is attached to, in metres ahead and up.
    public Vector2 WebConstraintOffset { get; init; } = new(3, 8);

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebSwingSkill>(unit, this);
}

/// Swings through a group of enemies on one thread and hits them with the feet. This is an attack; for travelling see WebSwingingSkill.
public sealed class WebSwingSkill(IUnit unit, WebSwingSkillModel data, IConfigProviderService configProviderService, IWebSpawner webSpawner)
    : AbstractActiveSkill<WebSwingSkillModel>(unit, data, configProviderService)
{
    private const float SecondsBetweenHits = 0.3f;
    /// <summary>
    /// One list for applying and removing, so that both attributes come and go together.
    /// </summary>
    private static readonly IReadOnlyList<UnitAttribute> FlyingUpAttributes = [InAir, FlyingUp];

    /// <summary>
    /// Null if the unit has no such component; the swing then plays without a hit check.
    /// </summary>
    private readonly AbstractLongAttack? _longAttack = unit.Body.Transform.Find<AbstractLongAttack>(In.AllChildren);
    /// <summary>
    /// Set together with _webTarget by ShootWeb and cleared together by LetGoOfWeb.
    /// </summary>
    private IWebRenderer? _web;
    private Transform? _webTarget;

    protected override void OnUse(ButtonState buttonState)
    {
        TryInitTarget(FirstTarget);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        Unit.UseSkillLayer();
        UnitBody.Gravity = false;
        TurnTo(FirstTarget);
        Unit.State.Attributes.TryApply(FlyingUpAttributes);
        // With the default scale of 0.8, an animation of 1.5 seconds ends the skill after 1.2
        // seconds.
        yield return Wait.Seconds(Unit.Animator.SetTrigger(Data.SwingTrigger) * Data.SkillDurationScale);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        switch (eventName)
        {
            case AnimatorEventsConfig.START_JUMP:
                // Lasts until the web spawns, or until FinalizeSkill if that event does not come.
                Unit.MadeInvulnerable();
                break;
            case AnimatorEventsConfig.CHECK_FOR_HIT_START:
                var damage = ConstructDamage(Data.DamageObject);
                damage.AddAttribute(DamageAttributesUtility.ComboFinished);
                _longAttack?.StartCheckHit(damage, Unit.GetTargetTeams(InteractionMode.Opposite), SecondsBetweenHits);
                break;
            case AnimatorEventsConfig.CHECK_FOR_HIT_END:
                _longAttack?.StopCheckHit();
                break;
            case AnimatorEventsConfig.WEB_SPAWN:
                Unit.MadeNonInvulnerable();
                ShootWeb();
                break;
            case AnimatorEventsConfig.WEB_DESPAWN:
                LetGoOfWeb();
                break;
        }
    }

    protected override void FinalizeSkill()
    {
        LetGoOfWeb();
        UnitBody.Gravity = true;
        Unit.State.Attributes.TryRemove(FlyingUpAttributes);
        Unit.MadeNonInvulnerable();
        Unit.RestoreLayer();
        UnregisterAnimatorEvents();
        // The wait ends before the animation does, so the event that closes the hit check may not
        // have come yet.
        _longAttack?.StopCheckHit();
        base.FinalizeSkill();
    }

    private void ShootWeb()
    {
        // A repeated spawn event would otherwise overwrite the fields and leave the former web and
        // anchor without an owner.
        LetGoOfWeb();
        _webTarget = WebShots.CreateAnchor(
            "WebSwingTarget",
            UnitBody.Position + UnitBody.Forward.Flat * Data.WebConstraintOffset.X + Vector3.Up * Data.WebConstraintOffset.Y
        );
        _web = Unit.ShootWeb(webSpawner, HumanBone.RightHand, _webTarget);
    }

    private void LetGoOfWeb()
    {
        // The web goes before the target it is attached to. Both fields are null afterwards, so
        // further calls do nothing.
        _web?.Despawn(detachStart: true, detachFinish: false);
        _webTarget?.SceneObject.Destroy();
        _web = null;
        _webTarget = null;
    }
}

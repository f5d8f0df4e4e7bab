/*
 * Describes and runs a finisher in which SkillSequence moves the hero while animator events deal
 * the damage. The sequence plays the shot and the pull, jumps to the victim and plays the end
 * animation. The base class reports the thread's arrival through OnWebHit, and each hit event
 * picks its damage by what has already landed in this use.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Pulls the hero along a thread, flips and kicks.
public sealed class WebFlipStrikeSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo ShootAnimation { get; init; } = new();

    /// The animation of the pull.
    public AnimatorTriggerInfo PoolAnimation { get; init; } = new();
    public JumpAnimationSettings JumpAnimation { get; init; } = new();
    public AnimatorTriggerInfo EndAnimation { get; init; } = new();
    public DamageObject WebImpactDamage { get; init; } = new();
    public DamageObject StrikeDamage { get; init; } = new();

    /// The damage of the second hit and all later ones.
    public DamageObject LaunchDamage { get; init; } = new();

    /// The hit for all others within the radius, in metres.
    public DamageObject SplashDamage { get; init; } = new();
    public float SplashRadius { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new WebFlipStrikeSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<IWebSpawner>());
}

public sealed class WebFlipStrikeSkill(IUnit unit, WebFlipStrikeSkillModel model, IConfigProviderService configs, IWebSpawner webSpawner)
    : WebFinisherSkill<WebFlipStrikeSkillModel>(unit, model, configs, webSpawner)
{
    private bool _hasStruck;
    private bool _hasWebHit;

    protected override Routine SkillSequence()
    {
        // The flags are fields and outlive one use, so they are cleared before any animation can
        // send events.
        _hasStruck = false;
        _hasWebHit = false;
        yield return Wait.For(StartTrigger(Data.ShootAnimation));
        Unit.State.Attributes.TryApply(UnitAttributesUtility.InAir);
        yield return Wait.For(StartTrigger(Data.PoolAnimation));
        if (!Victim.IsExist)
            yield break;
        // Stops where the bodies touch, on the hero's side: with radii 0.5 and 0.4, a hero facing
        // a victim 10 m ahead lands after 9.1 m.
        yield return Wait.For(JumpTo(Data.JumpAnimation, Victim.Body.Position - Unit.Body.Forward * TouchingDistance));
        yield return Wait.For(StartTrigger(Data.EndAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT)
            return;
        Hit(Victim, _hasStruck ? Data.LaunchDamage : Data.StrikeDamage, DamageAttributesUtility.DisableFacing);
        if (_hasStruck)
            HitAround(UnitBody.Position, Data.SplashRadius, Data.SplashDamage, except: Victim);
        // Set last, so the first hit deals StrikeDamage alone and the splash starts with the
        // second.
        _hasStruck = true;
    }

    protected override void OnWebHit()
    {
        // A further thread in the same use binds the victim again but adds no impact damage.
        if (!_hasWebHit)
            Hit(Victim, Data.WebImpactDamage);
        _hasWebHit = true;
    }
}

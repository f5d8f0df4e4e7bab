namespace Korrin.Units.CoreUnit.Skills;

public sealed class VavoLightbladesSkillModel : ActiveSkillModel
{
    /// Has a single animation. Its first attack is used for every hit.
    public required ComboModel Combo { get; init; }

    /// The dash to the target. Null: the hero starts on the spot.
    public DashConfig? Approach { get; init; }

    /// The length of the blades in metres.
    public float LasersLength { get; init; }

    /// Seconds between two hits.
    public float LasersAttackDelay { get; init; }
    public float SplashDistance { get; init; }
    public float SplashDelay { get; init; }
    public Layers AttackLayer { get; init; } = Layers.Of("Enemy");

    /// Degrees added to the direction of each hand.
    public Vector3 LeftHandExtraRotation { get; init; }
    public Vector3 RightHandExtraRotation { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VavoLightbladesSkill>(unit, this);
}

/// Holds a blade of light in each hand. Units nearby or in the blades' way are hit repeatedly.
public sealed class VavoLightbladesSkill(IUnit unit, VavoLightbladesSkillModel model, IConfigProviderService configs)
    : StrikeSkill<VavoLightbladesSkillModel>(unit, model, configs)
{
    private const string BladesOut = "enableLasers";
    private const string BladesIn = "disableLasers";

    private readonly CoroutineContainer _splashes = new();
    private readonly CoroutineContainer _blades = new();

    protected override Routine SkillSequence()
    {
        yield return Wait.For(ComeNear(Data.Approach));
        yield return Wait.For(StartTrigger(Data.Combo.SingleAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == BladesOut)
        {
            _splashes.Start(Repeat(Strike, Data.SplashDelay));
            _blades.Start(Repeat(Cut, Data.LasersAttackDelay));
        }
        else if (eventName == BladesIn)
            PutAway();
    }

    protected override void Strike() => HitAround(UnitBody.Position, Data.SplashDistance, Data.Combo.Attacks[0]);

    protected override void FinalizeSkill()
    {
        PutAway();
        base.FinalizeSkill();
    }

    private void Cut()
    {
        Hit(FindAlong(HumanBone.LeftHand, Data.LeftHandExtraRotation), Data.Combo.Attacks[0]);
        Hit(FindAlong(HumanBone.RightHand, Data.RightHandExtraRotation), Data.Combo.Attacks[0]);
    }

    private IUnit? FindAlong(HumanBone hand, Vector3 extraRotation)
    {
        var bone = Unit.Animator.Bones.GetBone(hand);
        var direction = Quaternion.Look(bone.Forward) * Quaternion.Angles(extraRotation) * Vector3.Forward;
        return Physics.Cast(new(bone.Position, direction), Data.LasersLength, Data.AttackLayer, out var hit)
            ? hit.Collider?.Find<IUnit>()
            : null;
    }

    private Routine Repeat(Action hit, float delay)
    {
        while (IsRunning && Unit.IsExist)
        {
            hit();
            yield return Wait.Seconds(delay);
        }
    }

    private void PutAway()
    {
        _splashes.Stop();
        _blades.Stop();
    }
}

/*
 * Keeps a unit in a boosted flight for as long as its button is held and no blocking attribute is
 * set. OnBeforeUse notes the velocity and the broom state, OnUse restores the velocity and hands
 * over to the base class, and SkillSequence applies the flight attributes, shows the effect and
 * starts the touch damage. TryContinue and the polled button state can both end its loop.
 * FinalizeSkill then takes back the attributes, turns gravity on and lets go of the effect.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WizardUnsupportedFlightSkillModel : ActiveSkillModel
{
    public EffectId? FlightEffect { get; init; }
    public HumanBone FlightEffectBoneParent { get; init; }

    /// The damage to units in the way.
    public DamageObject Damage { get; init; } = new();

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WizardUnsupportedFlightSkill>(unit, this);
}

/// While its button is held, the hero flies as a light: fast, invisible and invulnerable. A hero who came on a broom is on the broom again
/// afterwards.
public sealed class WizardUnsupportedFlightSkill(
    IUnit unit,
    WizardUnsupportedFlightSkillModel model,
    IConfigProviderService configs,
    EffectsPoolsManger effects,
    IInputManager inputManager
) : RushSkill<WizardUnsupportedFlightSkillModel>(unit, model, configs), ISkillImprovement
{
    private static readonly UnitAttribute[] FlightAttributes = [FlightBoost, Invisible, Invulnerable];
    /// <summary>
    /// Either one refuses the start, ends a running flight and keeps the broom from coming back.
    /// </summary>
    private static readonly UnitAttribute[] Blockers = [Indoor, FlightDisabled];

    private Vector3 _cachedVelocity;
    private bool _allowContinue;
    private bool _cameOnBroom;
    private EffectPoolableElement? _activeFlightEffect;

    private bool IsHeld => inputManager.States.GetActionState(Family).State is ButtonState.Press or ButtonState.Hold;
    private bool IsBlocked => Unit.HasAnyAttribute(Blockers);

    public override bool RunsAlone => true;

    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && !IsBlocked;

    /// <summary>
    /// Only Hold without a blocker keeps the flag set; otherwise the loop in SkillSequence ends at
    /// its next check. The result is true in both cases.
    /// </summary>
    public override bool TryContinue(ButtonState btnState)
    {
        _allowContinue = btnState == ButtonState.Hold && !IsBlocked;
        return true;
    }

    protected override void OnBeforeUse(ButtonState buttonState)
    {
        _cachedVelocity = UnitBody.Velocity;
        _cameOnBroom = Unit.HasAttribute(FloatInAir);
    }

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Velocity = _cachedVelocity;
        base.OnUse(buttonState);
    }

    protected override Routine SkillSequence()
    {
        // Replaces a false that TryContinue may have left in an earlier use, which would end the
        // loop at once.
        _allowContinue = true;
        Unit.State.Attributes.TryApply(FlightAttributes);
        yield return Wait.Frame;
        ShowEffect();
        StartTouching(Data.Damage);
        while (_allowContinue && IsHeld && !IsBlocked)
            yield return Wait.Frame;
    }

    protected override void FinalizeSkill()
    {
        UnitBody.Gravity = true;
        Unit.State.Attributes.TryRemove(FlightAttributes);
        // A hero who came on the broom but has landed, or is now Indoor, does not get FloatInAir
        // back here.
        if (_cameOnBroom && !Unit.State.IsOnGround && !IsBlocked)
            Unit.State.Attributes.TryApply(FloatInAir);
        if (_activeFlightEffect is { IsAlive: true } effect)
        {
            // Detached, because an effect that fades out on the skin would still count as part of the skin.
            effect.Transform.AttachTo(null);
            effect.StopLoop();
        }
        _activeFlightEffect = null;
        base.FinalizeSkill();
    }

    private void ShowEffect()
    {
        if (Data.FlightEffect is not { } kind || Unit.Animator.SkinTransform is not { } skin)
            return;
        // The static lambda can capture nothing, so skin and position travel as a tuple. The
        // bone's position is read once; afterwards the effect hangs on the skin, not on the bone.
        _activeFlightEffect = effects.RetrieveElement<EffectPoolableElement, (Transform Skin, Vector3 At)>(
            kind,
            (skin, Unit.Animator.Bones.GetBone(Data.FlightEffectBoneParent).Position),
            static (effect, to) =>
            {
                effect.Transform.AttachTo(to.Skin);
                effect.Transform.Position = to.At;
            }
        );
    }
}

/*
 * Gives the hero a light, and optionally an effect, while the day mode is Night. Enabling
 * subscribes to the day mode, and each mode received goes to Shine, which swaps the effect and
 * fades the light; disabling ends the subscription and calls Shine to darken in 0 seconds. The
 * light is made once, when first needed, and later only switched on and off, whereas the effect is
 * fetched from its pool and returned each time.
 */
using R3;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class LuceraPassiveSkillModel : PassiveSkillModel
{
    public EffectId? LuceraEffectId { get; init; }
    public float LuceraLightIntensity { get; init; } = 1;

    /// Metres.
    public float LuceraLightRadius { get; init; } = 10;

    /// Seconds.
    public float LuceraTransitionDuration { get; init; } = 0.1f;
    public Color LuceraLightColor { get; init; } = Color.White;
    public Vector3 LuceraPositionOffset { get; init; } = Vector3.Up;

    /// Whether the light hangs over the hero instead of the wand.
    public bool DetachLightFromWand { get; init; } = true;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LuceraPassiveSkill>(this, unit);
}

/// A small light that accompanies the hero at night.
public sealed class LuceraPassiveSkill(
    LuceraPassiveSkillModel model,
    IUnit unit,
    EffectsPoolsManger effects,
    ITimeModeProvider timeModeProvider
) : AbstractPassiveSkill<LuceraPassiveSkillModel>(model, unit)
{
    private readonly CoroutineContainer _fade = new();
    private IDisposable? _dayListener;
    private EffectPoolableElement? _effect;
    private Light? _light;

    /// <summary>
    /// Falls back to the right hand when the weapon is no wand or has no projectile position. It is
    /// read anew at each use, so the effect goes to the weapon held at that moment.
    /// </summary>
    private Transform Tip =>
        (Unit.Weapons.CurrentWeapon as WandWeapon)?.ProjectilePosition ?? Unit.Animator.Bones.GetBone(HumanBone.RightHand);

    /// <summary>
    /// With any other time system the cast gives null, so nothing is subscribed and the light stays
    /// off.
    /// </summary>
    protected override void EnableOnUnit() =>
        _dayListener = (timeModeProvider.TimeModeSystem as ContinuousTimeModeSystem)?.DayTimeMode.Subscribe(mode =>
            Shine(mode == TimeMode.Night, Model.LuceraTransitionDuration)
        );

    protected override void DisableOnUnit()
    {
        _dayListener?.Dispose();
        _dayListener = null;
        Shine(false, 0);
    }

    private void Shine(bool isLit, float seconds)
    {
        // This comes before the check of the unit, so the pool gets its effect back even when the
        // unit no longer exists.
        if (_effect is { IsAlive: true } old)
            old.ReturnElement();
        _effect = null;
        if (!Unit.IsExist)
            return;
        if (isLit)
        {
            if (Model.LuceraEffectId is { } kind)
                _effect = effects.RetrieveElement<EffectPoolableElement, Transform>(
                    kind,
                    Tip,
                    static (effect, tip) => effect.Transform.AttachTo(tip, Place.At(Vector3.Zero))
                );
            _light ??= Hang(new() { Color = Model.LuceraLightColor, Range = Model.LuceraLightRadius });
        }
        // No light exists before the first night, so there is nothing to fade.
        if (_light is not { } light)
            return;
        // Fading starts from the present brightness, so a change of mode in mid-fade does not
        // jump. A light that reached 0.4 on its way up goes from 0.4 to 0.
        var from = light.IsOn ? light.Intensity : 0;
        // The light must be on while it fades out too; the last step of the fade sets its final
        // state.
        light.IsOn = true;
        _fade.Start(
            CoroutineExtention.StartLerp(
                seconds,
                share =>
                {
                    light.Intensity = float.Lerp(from, isLit ? Model.LuceraLightIntensity : 0, share);
                    if (share >= 1)
                        light.IsOn = isLit;
                }
            )
        );
    }

    private Light Hang(Light light)
    {
        // The parent is chosen once, when the light is made. The offset applies only to a light
        // over the body; one at the tip gets none.
        var lamp = new SceneObject("LuceraEffectLight", Model.DetachLightFromWand ? Unit.Body.Transform : Tip);
        if (Model.DetachLightFromWand)
            lamp.Transform.LocalPosition = Model.LuceraPositionOffset;
        return lamp.Add(light);
    }
}

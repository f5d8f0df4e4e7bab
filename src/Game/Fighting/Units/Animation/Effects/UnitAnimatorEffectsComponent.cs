namespace Korrin.Units.Animation;

/// Shows effects on a skin: at bones, on the body and under its feet.
public sealed class UnitAnimatorEffectsComponent : SceneComponent, IUnitAnimatorEffects
{
    private const float FootHeight = 0.13f; // metres above the ground

    private static readonly PoolableElementId UsualDefendEffect = new("defendEffect");
    private static readonly PoolableElementId LandEffect = new("dustLandEffect");

    private EffectsPoolsManger? _effectsPoolsManger;
    private CharacterSkinId? _characterSkinId;
    private bool _hasSkinnedEffects;
    private (EffectId? Effect, int Frame) _lastHit;

    public PoolableElementId DefendEffectId { get; init; } = UsualDefendEffect;
    public string StepSfxName { get; init; } = "step";
    public Vector3 AudioPositionOffset { get; init; } = Vector3.Up;

    private IUnit? Unit => field ??= Find<IUnit>(In.Parents);
    private IUnitBoneProvider Bones => field ??= Get<UnitBoneProviderComponent>();
    private IUnitAnimatorVisuals? Visuals => field ??= Find<UnitAnimatorVisualsComponent>();
    private Vector3 BodyPosition => Bones.GetBone(HumanBone.Chest).Position;

    public void Construct(EffectsPoolsManger effectsPoolsManger) => _effectsPoolsManger = effectsPoolsManger;

    public void SetSkinContext(bool hasSkinnedEffects, CharacterSkinId? characterSkinId)
    {
        _hasSkinnedEffects = hasSkinnedEffects;
        _characterSkinId = characterSkinId;
    }

    public EffectPreset? ChooseEffectPreset(SkinnedEffectPreset preset) =>
        _hasSkinnedEffects ? preset.GetPreset(_characterSkinId) : preset.DefaultEffectPreset;

    public void PlaySkinnedEffect(SkinnedEffectPreset preset) => PlayEffect(ChooseEffectPreset(preset));

    public void PlayEffect(EffectPreset? preset) => CreateAndPlayEffect(preset);

    public EffectPoolableElement? CreateEffect(EffectPreset? preset) => UnitAnimatorEffectUtility.CreateEffect(_effectsPoolsManger, preset);

    public EffectPoolableElement? CreateAndPlayEffect(EffectPreset? preset) =>
        UnitAnimatorEffectUtility.CreateAndPlayEffect(_effectsPoolsManger, preset, new(Bones, Unit, Transform, Visuals));

    public void ShowHitEffect(EffectId effectId) => ShowHitEffect(effectId, null, null);

    public void ShowHitEffect(EffectId effectId, HumanBone targetBone) => ShowHitEffect(effectId, Bones.GetBone(targetBone), null);

    public void ShowHitEffect(EffectId effectId, Color color) => ShowHitEffect(effectId, null, color);

    public void ShowHitEffect(EffectId effectId, HumanBone targetBone, Color color) =>
        ShowHitEffect(effectId, Bones.GetBone(targetBone), color);

    public void ShowEffectOnGround(EffectId effectId) =>
        _effectsPoolsManger?.RetrieveElement<EffectPoolableElement, Place>(effectId, Transform.Place, PutOnGround);

    public void ShowDustEffectLand() => ShowEffect(LandEffect, Transform.Position + Vector3.Up * (FootHeight * Transform.LocalScale.Y));

    public void ShowEffect(PoolableElementId effectId, Vector3 position) =>
        PoolsManager.Instance?.RetrieveElement<ProgressivePoolObject, Vector3>(
            effectId,
            position,
            static (element, position) => element.Transform.Position = position
        );

    /// Shows an effect at most once a frame, because a second one would not be visible.
    private void ShowHitEffect(EffectId effectId, Transform? parent, Color? color)
    {
        if (_lastHit.Frame == Clock.Frame && _lastHit.Effect == effectId)
            return;
        _lastHit = (effectId, Clock.Frame);
        _effectsPoolsManger?.RetrieveElement<EffectPoolableElement, (Transform? Parent, Vector3 At, Vector3 Feet, Color? Color)>(
            effectId,
            (parent, BodyPosition, Transform.Position, color),
            static (effect, with) =>
            {
                if (effect.IsOnGround)
                    PutOnGround(effect, Place.At(Ground.Below(with.Feet)));
                else
                {
                    effect.Transform.AttachTo(with.Parent);
                    effect.Transform.Position = with.At;
                }
                if (with.Color is { } color)
                    effect.SetColor(color);
            }
        );
    }

    private static void PutOnGround(EffectPoolableElement effect, Place at)
    {
        effect.Transform.AttachTo(null);
        effect.Transform.Place = at;
    }
}

namespace Korrin.Units.CoreUnit.Skills;

public sealed class ZarirovidFatalityAttackBuffSkillModel : PassiveSkillModel
{
    /// The value that is added to the hero's damage multiplier.
    public float DamageMultiplier { get; init; } = 1.3f;
    public SearchUnitConfig? HighlightEnemiesSearchConfig { get; init; }

    /// Metres.
    public float HighlightEnemiesDistance { get; init; } = 100;
    public CharacterVignetteId? VignetteId { get; init; }
    public Color FresnelColor { get; init; } = Color.Hex("#FF0000");
    public float FresnelActivationDuration { get; init; } = 0.25f;
    public float FresnelFadeOutDuration { get; init; } = 0.2f;
    public Color OverlayColor { get; init; } = Color.Hex("#FF0000");
    public float OverlayStrength { get; init; } = 0.35f;
    public float OverlayBlending { get; init; } = 1;
    public float OverlayActivationDuration { get; init; } = 0.3f;
    public float OverlayFadeOutDuration { get; init; } = 0.2f;
    public IReadOnlyList<EquipmentId> Claws { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        container.Make<ZarirovidFatalityAttackBuffSkill>(this, unit);
}

/// The hero's hunting mode: more damage, other claws, and all enemies around are highlighted.
public sealed class ZarirovidFatalityAttackBuffSkill : AbstractPassiveSkill<ZarirovidFatalityAttackBuffSkillModel>
{
    private readonly StatChanges _bonusAttackPower;
    private readonly CharacterVignetteViewModel _vignette;
    private readonly IUnitSearcher _unitSearcher;
    private List<IUnit> _targets = [];
    private bool _isVignetteShown;

    public ZarirovidFatalityAttackBuffSkill(
        ZarirovidFatalityAttackBuffSkillModel model,
        IUnit unit,
        IConfigProviderService configs,
        IPopupProvider popupProvider
    )
        : base(model, unit)
    {
        _vignette = popupProvider.Get<CharacterVignetteViewModel>(asSingle: true);
        _bonusAttackPower = new([new(StatsUtility.BASE_DAMAGE_MULTIPLIER, model.DamageMultiplier, StatOperation.Plus)]);
        _unitSearcher = model.HighlightEnemiesSearchConfig is { } search
            ? new UnitSearcher(unit, search, configs.Get<TargetsSearchConfig>() ?? new())
            : new MockUnitSearcher();
    }

    protected override void EnableOnUnit()
    {
        ShowVignette(true);
        _bonusAttackPower.ApplyTo(Unit.Stats);
        foreach (var claw in Model.Claws)
        {
            Unit.Equipment?.Remove(claw);
            Unit.Equipment?.Equip(claw);
        }
        _targets = _unitSearcher.GetTargetsInRadius(Unit.Body.Position, Model.HighlightEnemiesDistance);
        foreach (var target in _targets)
        {
            target.Animator.Visuals.EnableFresnel(1, 1, Model.FresnelColor, Model.FresnelActivationDuration);
            target.Animator.Visuals.EnableOverlay(
                Model.OverlayStrength,
                Model.OverlayBlending,
                Model.OverlayColor,
                Model.OverlayActivationDuration
            );
        }
        Unit.State.Attributes.OnAttributesChanged += HideInCinematics;
    }

    protected override void DisableOnUnit()
    {
        Unit.State.Attributes.OnAttributesChanged -= HideInCinematics;
        ShowVignette(false);
        _bonusAttackPower.TakeFrom(Unit.Stats);
        foreach (var claw in Model.Claws)
            Unit.Equipment?.Remove(claw);
        foreach (var target in _targets)
        {
            if (!target.IsExist)
                continue;
            target.Animator.Visuals.DisableFresnel(Model.FresnelFadeOutDuration);
            target.Animator.Visuals.DisableOverlay(Model.OverlayFadeOutDuration);
        }
        _targets = [];
    }

    private void HideInCinematics()
    {
        if (Unit.State.IsCinematicPlaying == _isVignetteShown)
            ShowVignette(!_isVignetteShown);
    }

    private void ShowVignette(bool isShown)
    {
        if (_isVignetteShown == isShown || Model.VignetteId is not { } id)
            return;
        _isVignetteShown = isShown;
        if (isShown)
            _vignette.ShowVignette.Execute(id);
        else
            _vignette.HideVignette.Execute();
    }
}

namespace Korrin.UI.ViewMediators;

/// Shows a new skill, whose icon flies to its button.
public sealed class UnlockSkillViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IPlayerProvider playerProvider,
    UnitsSkillsDictionary skillsDictionary,
    ICharacterSkillConfiguration skillConfiguration,
    ICharacterProvider characterProvider,
    HeroFaces faces
) : LastingGiftViewMediator<UnlockSkillScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private readonly IWindowModelsFactory _windowModelsFactory = windowModelsFactory;

    protected override void OnEnable()
    {
        if (ViewModel.SkillId.Value is { Length: > 0 } skill && skillConfiguration.TryGetOwnerId(new(skill), out var owner))
            ViewModel.Owner.Value = ($"hero/{owner}", faces.Of(characterProvider.Get(owner)));
        base.OnEnable();
    }

    protected override void Leave()
    {
        FlyToButton();
        base.Leave();
    }

    private void FlyToButton()
    {
        if (ViewModel.SkillId.Value.Length == 0 || playerProvider.Unit is not { } player)
            return;
        var models = skillsDictionary.GetDecoder(player.Stats.Preset)?.Decoder?.GetActiveSkills(new(ViewModel.SkillId.Value), 1) ?? [];
        string[] families = [.. models.Select(model => model.SkillFamily).Where(family => !string.IsNullOrEmpty(family))];
        var input = _windowModelsFactory.Build<InputPopupViewModel>(asSingle: true);
        if (
            families.FirstOrDefault(family =>
                player.CombatManager.ActiveSkills?.AllSkills.OfType<ISkillImprovement>().Any(skill => skill.Family == family) == true
            ) is
            { } improved
        )
            FlyToBadge(input, improved);
        else if (families.Any(family => input.SpinnerMembers.Any(member => member.SkillFamily == family)))
            Fly(input.SpinnerCenterWorldPosition, null);
        else if (
            families
                .Select(family => input.SkillButtonWorldPositions.GetValueOrDefault(family))
                .FirstOrDefault(place => place != Vector3.Zero)
            is var place
        )
            Fly(place, null);
    }

    private void FlyToBadge(InputPopupViewModel input, string family)
    {
        if (input.Skills.FirstOrDefault(skill => skill.SkillFamilyValue == family) is not { } button)
            return;
        var badge = button.ImprovementModel.Value;
        var place = input.ImprovementPanelWorldPositions.GetValueOrDefault(family);
        if (place == Vector3.Zero)
            place = input.SkillButtonWorldPositions.GetValueOrDefault(family);
        if (place == Vector3.Zero)
            return;
        badge?.IsActive.Value = true;
        Fly(place, () => badge?.IsActive.Value = false);
    }

    private void Fly(Vector3 place, Action? onComplete)
    {
        if (place != Vector3.Zero)
            ViewModel.PlayFlyIconAnimation.Execute(new(place, onComplete));
    }
}

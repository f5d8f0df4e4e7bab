namespace Korrin.UI;

public sealed class HeroesScreenView : ScreenViewBase<HeroesScreenViewModel>
{
    public required Button BackButton { get; init; }
    public required PreviewCharacterView CharacterView { get; init; }
    public required CharacterSelectView CharacterSetView { get; init; }
    public required ObtainCharacterView ObtainView { get; init; }
    public required SkillTreeView CharacterSkillTreeView { get; init; }
    public required GadgetSelectView GadgetSelectView { get; init; }
    public required SkinsSelectView SkinSelectView { get; init; }
    public List<TabButtonView> TabButtonViews { get; init; } = [];

    /// Everything that hides the world while a portrait is shown.
    public required IReadOnlyList<SceneObject> Portrait { get; init; }
    public required SceneObject FilmUse { get; init; }
    public required Transform FilmUseParent { get; init; }

    /// Hints for keys: those that always work, and those for the heroes' cards, where the player only looks at heroes.
    public required SceneObject Hints { get; init; }
    public required SceneObject CardHints { get; init; }

    protected override void OnPrepared()
    {
        foreach (var tab in TabButtonViews)
            tab.Selected += chosen => ViewModel!.CurrentTabType.Value = chosen.Type;
    }

    protected override void OnFrame()
    {
        CardHints.IsActive = CharacterSetView.IsPointedAt;
        Hints.IsActive = !CardHints.IsActive;
        if (Input.IsPressed(Key.PadLeftShoulder))
            TurnPage(-1);
        else if (Input.IsPressed(Key.PadRightShoulder))
            TurnPage(1);
    }

    private void TurnPage(int by)
    {
        var pages = TabButtonViews.FindAll(tab => tab.Button.CanBeUsed && tab.Button.Get<UiBox>().IsInFront);
        var next = pages.FindIndex(tab => tab.IsSelected) + by;
        if (next < 0 || next >= pages.Count)
            return;
        pages[next].Button.Click();
        StandOnTab();
    }

    /// After a change of page the focus is on the page's tab.
    private void StandOnTab() => Ui.Focus = TabButtonViews.Find(tab => tab.IsSelected)?.Button.SceneObject;

    protected override void OnBind(HeroesScreenViewModel model)
    {
        Follow(
            model.CurrentTabType,
            type =>
            {
                foreach (var tab in TabButtonViews)
                    tab.SetSelected(tab.Type == type);
            }
        );
        Follow(
            model.IsFilmOn,
            isOn =>
            {
                foreach (var part in Portrait)
                    part.IsActive = !isOn;
                CharacterSetView.Fold(isOn);
                FilmUse.IsActive = isOn && model.FilmUse.Count > 0;
            }
        );
        ShowEach(model.FilmUse, FilmUseParent);
        Follow(model.FilmUse, _ => FilmUse.IsActive = model.IsFilmOn.Value, _ => FilmUse.IsActive = false);
        Obey(
            model.SelectTab,
            _ =>
            {
                if (Input.Kind == InputKind.Pad)
                    StandOnTab();
            }
        );
        Obey(model.HasUpgrades, (has, type) => TabButtonViews.Find(tab => tab.Type == type)?.SetUpgradeIndicatorEnable(has));
        Obey(model.EnableTab, (isEnabled, type) => TabButtonViews.Find(tab => tab.Type == type)?.SceneObject.IsActive = isEnabled);
        Show(CharacterView, model.PreviewCharacterViewModel);
        Show(ObtainView, model.PreviewCharacterViewModel);
        Show(GadgetSelectView, model.GadgetSelectViewModel);
        Show(SkinSelectView, model.SkinsSelectViewModel);
        Show(CharacterSetView, model.CharacterSelectViewModel);
        Show(CharacterSkillTreeView, model.CharacterSkillTreeViewModel);
        OnClick(BackButton, model.Back);
    }
}

/// The selected hero, large, before a background in the hero's colour. Dragging turns the hero.
public sealed class PreviewCharacterView : ComponentViewBase<PreviewCharacterViewModel>
{
    private const float DegreesPerPixel = 0.35f;

    public required Picture Figure { get; init; }

    /// A dark copy behind the figure. It shows the part of the hero that is not revealed yet.
    public Picture? Shade { get; init; }
    public PointerArea? Turning { get; init; }
    public required LocalizedLabel NameLabel { get; init; }
    public required LocalizedLabel DescriptionLabel { get; init; }

    protected override void OnPrepared() =>
        Turning?.Dragged += pointer => ViewModel?.RotateCharacter.Execute(pointer.Delta.X * DegreesPerPixel);

    protected override void OnBind(PreviewCharacterViewModel model)
    {
        Follow(model.Figure, Show);
        Follow(
            model.Revealed,
            share =>
            {
                Figure.Fill = share;
                Darken();
            }
        );
        Follow(model.Name, name => NameLabel.SetTermOrRawText(name));
        Follow(model.Description, text => DescriptionLabel.SetTermOrRawText(text));
    }

    private void Show(Sprite? figure)
    {
        Figure.Sprite = figure;
        Figure.IsOn = figure is not null;
        Shade?.Sprite = figure;
        Darken();
    }

    /// The dark figure is hidden when the hero is fully revealed: it would darken the effects around the hero.
    private void Darken() => Shade?.IsOn = Figure is { IsOn: true, Fill: < 1 };
}

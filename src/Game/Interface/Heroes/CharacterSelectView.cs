namespace Korrin.UI;

/// The cards of all heroes, in rows.
public sealed class CharacterSelectView : ComponentViewBase<CharacterSelectViewModel>
{
    private const int OneRow = 12;
    private const float SmallSize = 0.56f;
    private static readonly Vector2 AboveStreet = new(-760, 230);

    private (Vector2 Offset, int Columns)? _unfolded;

    public required Transform Parent { get; init; }

    /// Whether a card is under the pointer, so that a press would select its hero.
    public bool IsPointedAt =>
        ViewModel?.Characters.Any(card => card.SceneObject?.Find<UiControl>() is { State: WidgetState.Hovered or WidgetState.Pressed })
        == true;

    /// Folds the cards into one row of small ones, so that they do not cover the scene behind.
    public void Fold(bool isFolded)
    {
        if (isFolded == _unfolded is not null)
            return;
        var box = Get<UiBox>();
        var grid = Get<GridLayout>();
        if (isFolded)
            _unfolded = (box.Offset, grid.Columns);
        (box.Offset, grid.Columns) = isFolded ? (AboveStreet, OneRow) : _unfolded!.Value;
        Transform.LocalScale = new(isFolded ? SmallSize : 1);
        if (!isFolded)
            _unfolded = null;
    }

    protected override void OnBind(CharacterSelectViewModel model) => ShowEach(model.Characters, Parent);
}

public sealed class CharacterSelectButtonView : ComponentViewBase<CharacterSelectButtonViewModel>, IChoice
{
    private const float FootShade = 0.42f;
    private static readonly Color Away = new(0.4f, 0.44f, 0.64f);
    private static readonly Color Fallen = new(0.35f, 0.38f, 0.55f);

    public required Button SelectButton { get; init; }
    public required Picture Icon { get; init; }
    public required SceneObject SelectedImage { get; init; }
    public required SceneObject UpgradeIndicator { get; init; }

    /// Shown on a hero who is not won yet: how the hero can be won.
    public required Picture DiscoveryIndicator { get; init; }
    public required ProgressView DnaProgressView { get; init; }
    public required HealthBar Health { get; init; }

    /// The card's background, in the hero's colour once the hero is won.
    public required Slab Ground { get; init; }
    public required GrayscaleController Gray { get; init; }
    public bool IsChosen => SelectedImage.IsActive;

    protected override void OnBind(CharacterSelectButtonViewModel model)
    {
        Show(DnaProgressView, model.ShardsProgress);
        Follow(model.Icon, icon => Icon.Sprite = icon);
        Follow(
            model.Ink,
            ink =>
            {
                Ground.Color = ink.Toward(Theme.Paper, 0.12f);
                Gray.Initialize();
                Show(model.ButtonType.Value);
            }
        );
        Follow(
            model.IsSelected,
            isSelected =>
            {
                SelectedImage.IsActive = isSelected;
                ShowBadge(model);
            }
        );
        Follow(model.HasUpgrades, _ => ShowBadge(model));
        Follow(model.HealthBarConfiguration, Health.SetConfiguration);
        Follow(model.Health, Health.SetHealthNoImpact);
        Follow(model.ButtonType, Show);
        OnClick(SelectButton, () => model.Select.Execute(model.CharacterId.Value));
    }

    private void ShowBadge(CharacterSelectButtonViewModel model) =>
        UpgradeIndicator.IsActive = model.HasUpgrades.Value && !model.IsSelected.Value;

    private void Show(CharacterSelectButtonType type)
    {
        var isOwned = type is CharacterSelectButtonType.Obtain or CharacterSelectButtonType.Dead;
        if (isOwned)
            Gray.DisableGrayscale();
        else
            Gray.EnableGrayscale();
        Ground.Foot = Ground.Color.Toward(Theme.Night, FootShade);
        Health.SceneObject.IsActive = isOwned;
        DnaProgressView.SceneObject.IsActive = type == CharacterSelectButtonType.AvailableForDiscoveryForPercents;
        DiscoveryIndicator.SceneObject.IsActive = !isOwned;
        DiscoveryIndicator.Icon = type switch
        {
            CharacterSelectButtonType.AvailableForDiscoveryForPercents => "heart",
            CharacterSelectButtonType.AvailableForDiscoveryInBattlePass => "star",
            CharacterSelectButtonType.AvailableForDiscoveryInWorld => "gift",
            _ => "lock",
        };
        Icon.Color = type switch
        {
            CharacterSelectButtonType.Obtain => Color.White,
            CharacterSelectButtonType.Dead => Fallen,
            _ => Away,
        };
    }
}

/*
 * Connects the model of an elite enemy to its bar: name, icon, health, shield cells and life
 * icons. Health and shield values are animated where that is possible and set at once otherwise.
 * The model asks for UpdateVisibility, which shows the health part only near the player. Reset
 * detaches the enemy and returns the bars to full, so that the view can serve another one.
 */
namespace Korrin.UI.HealthBars;

public sealed class EliteEnemyHealthBarView : ComponentViewBase<EliteEnemyHealthBarViewModel>, IHealthBarView
{
    public required Canvas Canvas { get; init; }

    /// The part that is shown only near the player.
    public required SceneObject EliteEnemyHealthView { get; init; }
    public required SceneObject IconRoot { get; init; }
    public required Picture Icon { get; init; }
    public required LocalizedLabel NameLocalize { get; init; }
    public required EliteEnemyHealthBar HealthView { get; init; }
    public List<EliteEnemyHealthBar> AbsorbHealthViews { get; init; } = [];

    public void Rest() { }

    protected override void OnBind(EliteEnemyHealthBarViewModel model)
    {
        // The name is given either as text or as a term.
        Follow(model.NameLabel, ShowName);
        // Both properties end in ShowName, which skips null, so the one that is not used does not
        // erase the name from the other.
        Follow(model.NameLocalized, ShowName);
        Follow(
            model.Icon,
            icon =>
            {
                Icon.Sprite = icon;
                IconRoot.IsActive = icon is not null;
            }
        );
        Follow(
            model.EnemyConfiguration,
            look =>
            {
                // The shield cells get the same configuration as the health, so they share its
                // colours and durations.
                HealthView.SetEnemyConfiguration(look);
                foreach (var cell in AbsorbHealthViews)
                    cell.SetEnemyConfiguration(look);
            }
        );
        Follow(model.Health, ShowHealth);
        Follow(model.AbsorbHealth, ShowShield);
        Obey(model.UpdateHealthVisibility, UpdateVisibility);
        Obey(model.Reset, Reset);
        Obey(model.SetLifeIcons, HealthView.SetLifeIcons);
        Obey(model.LoseLife, HealthView.LoseLife);
        Follow(model.Borders, borders => HealthView.Bar.Borders = borders);
    }

    private void ShowName(string? name)
    {
        if (name is not null)
            NameLocalize.SetTermOrRawText(name);
    }

    /// An inactive bar cannot be animated.
    private void ShowHealth(float share)
    {
        if (EliteEnemyHealthView.IsActiveInScene)
            HealthView.SetHealthImpact(share);
        else
            HealthView.SetHealthNoImpact(share);
    }

    private void ShowShield(float amount)
    {
        for (var i = 0; i < AbsorbHealthViews.Count; i++)
        {
            var share = ShieldCells.ShareOf(i, amount);
            // An inactive cell cannot be animated.
            AbsorbHealthViews[i].SetIsVisible(share > 0);
            // Has to follow the change of visibility: a cell that is disabled jumps to its
            // previous share in OnDisabled, and the new share must overwrite that.
            if (ShieldCells.IsMoving(share, amount))
                AbsorbHealthViews[i].SetHealthImpact(share);
            else
                AbsorbHealthViews[i].SetHealthNoImpact(share);
        }
    }

    private void UpdateVisibility()
    {
        // If one of the two transforms is missing or no longer alive, the part stays as it was,
        // shown or hidden.
        if (ViewModel is { EliteEnemyTransform.IsAlive: true, PlayerTransform.IsAlive: true, IsNear: var isNear })
            EliteEnemyHealthView.IsActive = isNear;
    }

    private void Reset()
    {
        // Cleared first: without this transform UpdateVisibility does nothing, so the part hidden
        // on the next line stays hidden until a new enemy is set.
        ViewModel!.EliteEnemyTransform = null;
        EliteEnemyHealthView.IsActive = false;
        ViewModel.MakeVisible.Execute();
        HealthView.Reset();
        foreach (var cell in AbsorbHealthViews)
            cell.Reset();
    }
}

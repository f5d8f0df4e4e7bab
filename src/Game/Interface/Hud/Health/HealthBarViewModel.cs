using R3;

namespace Korrin.UI.HealthBars;

/// The bar over the head of an enemy, a companion or a bystander.
public sealed class HealthBarViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Vector3> Scale { get; } = new(Vector3.One);
    public ReactiveProperty<float> Health { get; } = new();

    /// Shield points, which are lost before the unit's own health.
    public ReactiveProperty<float> ShieldViews { get; } = new();

    /// True when the unit is about to strike.
    public ReactiveProperty<bool> HasAttackToken { get; } = new();
    public ReactiveProperty<bool> IsInvisible { get; } = new();

    /// False for a unit whose health is shown elsewhere on the screen: then the bar shows only the warning of a strike.
    public ReactiveProperty<bool> IsHealthShown { get; } = new(true);
    public ReactiveProperty<Transform?> HeadBone { get; } = new();
    public ReactiveProperty<Vector3> HeadPosition { get; } = new();
    public ReactiveProperty<HealthBarConfiguration?> Configuration { get; } = new();
    public ReactiveProperty<HealthBarConfiguration?> ShieldConfiguration { get; } = new();
    public INotifyCommand<SceneCamera?> UpdatePosition { get; } = new NotifyCommand<SceneCamera?>();
    public INotifyCommand<Vector3, SceneCamera?> Init { get; } = new NotifyCommand<Vector3, SceneCamera?>();
    public ReactiveProperty<Transform?> PlayerTransform { get; } = new();
    public Transform? PlayerHead { get; set; }
}

/// The player's own bar, at a fixed place on the screen. Face, name and skill energy beside it belong to UI.PlayerHealthBarViewModel.
public sealed class PlayerHealthBarViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Vector3> Scale { get; } = new(Vector3.One);
    public ReactiveProperty<float> Health { get; } = new();
    public ReactiveProperty<float> ShieldViews { get; } = new();
    public ReactiveProperty<bool> IsInvisible { get; } = new();
    public ReactiveProperty<HealthBarConfiguration?> Configuration { get; } = new();
    public ReactiveProperty<HealthBarConfiguration?> ShieldConfiguration { get; } = new();
}

/// An elite enemy, with a name and a picture.
public sealed class EliteEnemyHealthBarViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string?> NameLabel { get; } = new();

    /// A term.
    public ReactiveProperty<string?> NameLocalized { get; } = new();
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<HealthBarConfiguration?> EnemyConfiguration { get; } = new();
    public ReactiveProperty<float> Health { get; } = new();
    public ReactiveProperty<float> AbsorbHealth { get; } = new();
    public Transform? PlayerTransform { get; set; }
    public Transform? EliteEnemyTransform { get; set; }
    public float DistanceToHide { get; set; }
    public string EnemyGroupId { get; set; } = "";

    /// The bar is shown only near the player.
    public bool IsNear =>
        EliteEnemyTransform is { IsAlive: true } enemy
        && PlayerTransform is { IsAlive: true } player
        && Vector3.DistanceSquared(enemy.Position, player.Position) < DistanceToHide * DistanceToHide;
    public IActionCommand UpdateHealthVisibility { get; } = new ActionCommand();
    public IActionCommand Reset { get; } = new ActionCommand();
    public INotifyCommand<IReadOnlyList<Sprite>> SetLifeIcons { get; } = new NotifyCommand<IReadOnlyList<Sprite>>();
    public IActionCommand LoseLife { get; } = new ActionCommand();

    /// Shares of the enemy's health at which the fight changes.
    public ReactiveProperty<IReadOnlyList<float>> Borders { get; } = new([]);
}

namespace Korrin.Cheats;

/// Marks the point that the tactic of each enemy aims for, whether or not a path leads there.
public sealed class MovementTacticDrawerComponent : SceneComponent
{
    private IActiveEnemyProvider _enemies = null!;

    /// Metres.
    public float PointRadius { get; init; } = 0.35f;
    public Color PointColor { get; init; } = Theme.Danger;

    public void Construct(IActiveEnemyProvider enemies) => _enemies = enemies;

    protected override void OnLateFrame()
    {
        foreach (var enemy in _enemies.ActiveEnemy)
            if (!enemy.Unit.State.IsDead && enemy.MovementTactic is { } tactic)
                GizmoExtensions.DrawSphere(tactic.TargetPoint, PointRadius, PointColor);
    }
}

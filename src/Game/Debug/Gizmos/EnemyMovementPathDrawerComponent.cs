/*
 * Draws a line in each late frame from every living active enemy through the points of its path,
 * with a sphere at each point. The colour shifts along the way to show the direction.
 */
namespace Korrin.Cheats;

/// Draws the path that each enemy has chosen, from its first corner to its last.
public sealed class EnemyMovementPathDrawerComponent : SceneComponent
{
    private IActiveEnemyProvider _enemies = null!;

    /// Metres.
    public float PathPointRadius { get; init; } = 0.2f;
    public Color FromColor { get; init; } = Theme.Energy;
    public Color ToColor { get; init; } = Theme.Amber;

    public void Construct(IActiveEnemyProvider enemies) => _enemies = enemies;

    protected override void OnLateFrame()
    {
        foreach (var enemy in _enemies.ActiveEnemy)
            if (!enemy.Unit.State.IsDead)
                Draw(enemy.Unit.Body.Position, enemy.AIMovement.Path);
    }

    private void Draw(Vector3 from, ReadOnlySpan<Vector3> path)
    {
        for (var i = 0; i < path.Length; i++)
        {
            // Three points get the shares 0, 0.5 and 1. A single point would divide 0 by 0, so it
            // simply takes the first colour.
            var color = Color.Blend(FromColor, ToColor, path.Length == 1 ? 0 : i / (path.Length - 1f));
            GizmoExtensions.DrawSphere(path[i], PathPointRadius, color);
            Graphics.DrawLine(from, path[i], color);
            // The next line starts where this one ended.
            from = path[i];
        }
    }
}

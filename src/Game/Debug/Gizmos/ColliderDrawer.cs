namespace Korrin.Cheats;

/// Outlines all solid colliders and triggers around the hero, each kind in a colour of its own. An arrow shows where each unit faces.
public sealed class ColliderDrawer : SceneComponent
{
    private const float Reach = 14; // metres
    private const float ArrowLength = 1.2f;

    private readonly Collider[] _found = new Collider[400];
    private IPlayerProvider _playerProvider = null!;
    private IActiveEnemyProvider _enemies = null!;

    public Color Solid { get; init; } = Theme.Energy;
    public Color Facing { get; init; } = Theme.Amber;

    public void Construct(IPlayerProvider playerProvider, IActiveEnemyProvider enemies)
    {
        _playerProvider = playerProvider;
        _enemies = enemies;
    }

    protected override void OnLateFrame()
    {
        if (_playerProvider.Unit is not { IsExist: true } player)
            return;
        var count = Physics.Overlap(
            Shape.Sphere(Reach),
            new(player.Body.Position, Quaternion.Identity),
            new HitFilter(Layers.All, HitsTriggers: true),
            _found
        );
        // Colliders larger than the searched area are left out: their edges would only cross the picture.
        foreach (var collider in _found.AsSpan(0, count))
            if (collider.Bounds.Size.Length() < Reach * 2)
                collider.DrawOutline(collider.IsTrigger ? ColorUtil.GetColor(collider.SceneObject.Name, 0.5f, 0.9f, 0.8f, 1, 1) : Solid);
        DrawFacing(player);
        foreach (var enemy in _enemies.ActiveEnemy)
            DrawFacing(enemy.Unit);
    }

    private void DrawFacing(IUnit unit) => GizmoExtensions.DrawArrow(unit.Body.ColliderCenter, unit.Body.Forward, Facing, ArrowLength);
}

namespace Korrin.Cheats;

/// Marks the template of what is written over enemies.
public sealed class EnemyMark : SceneComponent
{
    public required Label Name { get; init; }
    public required Label State { get; init; }
}

/// Writes above the head of each enemy what they have left and what they are about.
public sealed class EnemyMarksDrawer : SceneComponent
{
    private const float Height = 2.15f; // metres above the feet

    private readonly List<EnemyMark> _marks = [];
    private IActiveEnemyProvider _enemies = null!;

    public required SceneObject Mark { get; init; }

    public void Construct(IActiveEnemyProvider enemies) => _enemies = enemies;

    protected override void OnLateFrame()
    {
        var shown = 0;
        foreach (var controller in _enemies.ActiveEnemy)
        {
            var enemy = controller.Unit;
            if (enemy.State.IsDead || Graphics.MainCamera?.ToView(enemy.Body.Position + Vector3.Up * Height) is not { Z: > 0 } place)
                continue;
            if (shown == _marks.Count)
                _marks.Add(Mark.Copy(Transform).Get<EnemyMark>());
            var mark = _marks[shown++];
            mark.SceneObject.IsActive = true;
            mark.Get<UiBox>().Offset = (new Vector2(place.X, place.Y) - new Vector2(0.5f)) * Get<UiBox>().Size;
            mark.Name.Text = $"{enemy.Stats.Preset.Id}  {enemy.State.Health.CurrentValue}";
            mark.State.Text = controller.DebugState.Replace("EnemyBehaviour", "").Replace("State", "");
        }
        for (var i = shown; i < _marks.Count; i++)
            _marks[i].SceneObject.IsActive = false;
    }
}

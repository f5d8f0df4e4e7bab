/*
 * Redraws the texts over units once per late frame, from marks that are copied from one template
 * and then reused. OnLateFrame sends enemies, then companions, through Show, which takes the next
 * mark from the list and raises the shared counter. Whatever lies past the counter at the end is
 * hidden.
 */
namespace Korrin.Cheats;

/// The component that a template for the text over enemies needs.
public sealed class EnemyMark : SceneComponent
{
    public required Label Name { get; init; }
    public required Label State { get; init; }
}

/// Shows above each enemy and each companion its name, health, state and movement tactic.
public sealed class EnemyMarksDrawer : SceneComponent
{
    private const float Height = 2.15f; // metres above the feet

    /// <summary>
    /// Grows to the largest number shown at once. A mark belongs to no unit: its index depends on
    /// the order of the current frame.
    /// </summary>
    private readonly List<EnemyMark> _marks = [];
    private IActiveEnemyProvider _enemies = null!;
    private ICompanionsManager _companions = null!;

    public required SceneObject Mark { get; init; }

    public void Construct(IActiveEnemyProvider enemies, ICompanionsManager companions) => (_enemies, _companions) = (enemies, companions);

    protected override void OnLateFrame()
    {
        var shown = 0;
        foreach (var enemy in _enemies.ActiveEnemy)
            Show(enemy.Unit, enemy.DebugState.Replace("EnemyBehaviour", ""), enemy.CurrentMoveTactic, ref shown);
        foreach (var friend in _companions.ActiveCompanions)
            Show(friend.Unit, friend.DebugState.Replace("Companion", ""), friend.CurrentMoveTactic, ref shown);
        // With five marks and three units in view, the marks at 3 and 4 are left from an earlier
        // frame and go dark.
        for (var i = shown; i < _marks.Count; i++)
            _marks[i].SceneObject.IsActive = false;
    }

    private void Show(IUnit unit, string state, string? tactic, ref int shown)
    {
        // Z must be above zero, since a point behind the camera would also get a place on the
        // screen. A missing camera fails the pattern too.
        if (unit.State.IsDead || Graphics.MainCamera?.ToView(unit.Body.Position + Vector3.Up * Height) is not { Z: > 0 } place)
            return;
        if (shown == _marks.Count)
            _marks.Add(Mark.Copy(Transform).Get<EnemyMark>());
        var mark = _marks[shown++];
        mark.SceneObject.IsActive = true;
        // The view runs from 0 to 1 and offsets start at the centre: (0.75, 0.5) in a box of 1920
        // by 1080 gives (480, 0).
        mark.Get<UiBox>().Offset = (new Vector2(place.X, place.Y) - new Vector2(0.5f)) * Get<UiBox>().Size;
        mark.Name.Text = $"{unit.Stats.Preset.Id}  {unit.State.Health.CurrentValue}";
        mark.State.Text = $"{state.Replace("State", "")}  {tactic?.Replace("Movement", "").Replace("Tactic", "")}";
    }
}

/*
 * Clears puzzle progress, for one puzzle or for all, and opens two tools for puzzle makers. Shape
 * works on a ShapeDrawExample that must already be in a loaded scene, while the dance preview
 * loads a scene of its own beside the current one and unloads it again.
 */
namespace Korrin.Cheats;

public sealed class WorldPuzzlesCheatOptions(
    IGameStateStorage gameStateStorage,
    IWorldPuzzleProgressService progress,
    ShapeDatabase shapes,
    ISceneLoadService sceneLoadService
) : ICheatOptions
{
    /// <summary>
    /// Loading, unloading and the check for the switch's state all use this name, so they have to
    /// agree on it.
    /// </summary>
    private const string DanceScene = "Footlights";

    [CheatOption(CheatCategory.WorldPuzzles, "Selected Puzzle", 0, Choices = nameof(GetSolvedPuzzles))]
    public WorldPuzzleId? WorldPuzzleId { get; set; }

    [CheatOption(CheatCategory.WorldPuzzles, "Reset Puzzle Progress", 1)]
    public void ResetPuzzleProgress()
    {
        // Without a selected puzzle nothing is cleared.
        if (WorldPuzzleId is { } puzzle)
            progress.ClearPuzzleProgress(puzzle);
    }

    [CheatOption(CheatCategory.WorldPuzzles, "Reset All Progress", 2)]
    public void ResetProgress() => progress.ClearProgress();

    /// Opens the window in which a knot is drawn; the log shows the result.
    [CheatOption(CheatCategory.WorldPuzzles, "Draw Shape", 3, Choices = nameof(GetShapes))]
    public string? Shape
    {
        // Reads null when no loaded scene holds the example; the setter then does nothing either.
        get => Scenes.Find<ShapeDrawExample>()?.ShapeId.ToString();
        set
        {
            if (value is null || Scenes.Find<ShapeDrawExample>() is not { } example)
                return;
            example.ShapeId = new(value);
            example.Show();
        }
    }

    /// Shows the whole track of the dance from above; switching it off brings the city back.
    [CheatOption(CheatCategory.WorldPuzzles, "Preview Dance Track", 4)]
    public bool IsDanceShown
    {
        // The state comes from the scene service, and the setter only starts the work without
        // waiting for it.
        get => sceneLoadService.IsLoaded(new(DanceScene));
        set => ShowDance(value).Forget();
    }

    public IReadOnlyList<WorldPuzzleId> GetSolvedPuzzles() => [.. gameStateStorage.Get().WorldPuzzlesSet.SolvedPuzzles];

    public IReadOnlyList<string> GetShapes() => [.. shapes.Shapes.Select(shape => shape.ShapeName)];

    private async Task ShowDance(bool isShown)
    {
        // The builder is a component of the loaded scene, so Generate has to wait for the load.
        if (isShown)
            (await sceneLoadService.LoadAdditiveAndGetComponentAsync<DancingLineEditorTrackBuilder>(DanceScene)).Generate();
        else
            await sceneLoadService.UnloadAsync(DanceScene);
    }
}

using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

public interface IWorldPuzzleController
{
    /// Told with the puzzle's id, once for each time that it is solved.
    event Action<WorldPuzzleId>? PuzzleSolved;
    WorldPuzzleId Id { get; }
    Vector3 RewardPosition { get; }

    /// Where whoever stands here has to go next: to the nearest part that still counts, if there are several.
    Vector3 FindNext(Vector3 from);
    bool IsSolved { get; }

    /// Whether the player has it in hand, so that nothing else should come between.
    bool IsUnderWay { get; }

    /// This and the next only arrange the scene.
    void InitializeUnsolved();
    void InitializeSolved();
}

public interface IForceCompletableWorldPuzzleController : IWorldPuzzleController
{
    void ForceComplete();
}

/// A puzzle that only counts while a mission wants it.
public interface IActivatableWorldPuzzleController : IWorldPuzzleController
{
    bool IsActive { get; }
    void Activate();
    void Deactivate();
}

/// A puzzle or a task of several equal parts.
public interface ICounted
{
    int Count { get; }
    int Done { get; }
}

public interface IWorldPuzzleProvider
{
    /// The one that the player has in hand.
    IWorldPuzzleController? UnderWay { get; }
    bool TryGet(WorldPuzzleId id, [NotNullWhen(true)] out IWorldPuzzleController? controller);
}

public interface IWorldPuzzleStorage
{
    void Register(IWorldPuzzleController controller);
    void Unregister(IWorldPuzzleController controller);
}

public interface IWorldPuzzleProgressService
{
    event Action<WorldPuzzleId>? OnPuzzleComplete;

    /// Knows also puzzles that are not there now.
    bool IsPuzzleComplete(WorldPuzzleId id);
    void ClearProgress();
    void ClearPuzzleProgress(WorldPuzzleId id);
}

/// Leads to whatever of a puzzle is left to do.
public sealed class PuzzlePositionProvider(IWorldPuzzleController puzzle, IPlayerProvider playerProvider) : IPointOfInterestPositionProvider
{
    public Vector3 Position => puzzle.FindNext(playerProvider.Unit?.Body.Position ?? puzzle.RewardPosition);
    public bool IsDynamic => true;
}

/// Knows the puzzles that are there, and remembers which are solved.
public sealed class WorldPuzzlesService(
    IGameStateStorage gameStateStorage,
    IRateUsService rateUsService,
    IInterstitialAdsService interstitialAdsService
) : IWorldPuzzleProvider, IWorldPuzzleStorage, IWorldPuzzleProgressService, IDisposable
{
    private readonly Dictionary<string, IWorldPuzzleController> _puzzles = [];

    public event Action<WorldPuzzleId>? OnPuzzleComplete;

    public IWorldPuzzleController? UnderWay
    {
        get
        {
            foreach (var puzzle in _puzzles.Values)
                if (puzzle.IsUnderWay)
                    return puzzle;
            return null;
        }
    }

    private List<WorldPuzzleId> Solved => gameStateStorage.Get().WorldPuzzlesSet.SolvedPuzzles;

    public void Dispose()
    {
        foreach (var puzzle in _puzzles.Values)
            puzzle.PuzzleSolved -= Remember;
    }

    public bool TryGet(WorldPuzzleId id, [NotNullWhen(true)] out IWorldPuzzleController? controller) =>
        _puzzles.TryGetValue(id.ToString()!, out controller);

    public void Register(IWorldPuzzleController controller)
    {
        if (!_puzzles.TryAdd(controller.Id.ToString()!, controller))
            throw new InvalidOperationException($"World puzzle with id({controller.Id}) already added!");
        if (IsPuzzleComplete(controller.Id))
            controller.InitializeSolved();
        else
            controller.InitializeUnsolved();
        controller.PuzzleSolved += Remember;
    }

    public void Unregister(IWorldPuzzleController controller)
    {
        controller.PuzzleSolved -= Remember;
        if (_puzzles.GetValueOrDefault(controller.Id.ToString()!) == controller)
            _puzzles.Remove(controller.Id.ToString()!);
    }

    public bool IsPuzzleComplete(WorldPuzzleId id) => Solved.Contains(id);

    public void ClearProgress()
    {
        Solved.Clear();
        gameStateStorage.Save();
        foreach (var puzzle in _puzzles.Values)
            if (puzzle.IsSolved)
                puzzle.InitializeUnsolved();
    }

    public void ClearPuzzleProgress(WorldPuzzleId id)
    {
        if (!Solved.Remove(id))
            return;
        gameStateStorage.Save();
        if (TryGet(id, out var puzzle))
            puzzle.InitializeUnsolved();
    }

    private void Remember(WorldPuzzleId id)
    {
        if (IsPuzzleComplete(id))
            return;
        Solved.Add(id);
        gameStateStorage.Save();
        OnPuzzleComplete?.Invoke(id);
        rateUsService.TryShowRateUsAsync().Forget();
        interstitialAdsService.TryShowAsync(InterstitialPlacementName.ActivityCompleted).Forget();
    }
}

public static class WorldPuzzlesBindingUtility
{
    public static void BindWorldPuzzles(Container container)
    {
        container.Bind<WorldPuzzlesService>();
        container.Bind<QuickTimeEventStepsFactory>();
        container.Bind<QuickTimeEventFactory>();
    }
}

using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

public interface IWorldPuzzleController
{
    /// Raised with the puzzle's id each time it is solved.
    event Action<WorldPuzzleId>? PuzzleSolved;
    WorldPuzzleId Id { get; }
    Vector3 RewardPosition { get; }

    /// Where to go next from this position: the nearest part that is still needed.
    Vector3 FindNext(Vector3 from);
    bool IsSolved { get; }

    /// True while the player is working on it, so that nothing else should interrupt.
    bool IsUnderWay { get; }

    /// Shows the puzzle as unsolved, and lets the player begin.
    void InitializeUnsolved();

    /// Shows the puzzle as solved, without a reward: for a puzzle that was solved in an earlier session.
    void InitializeSolved();
}

public interface IForceCompletableWorldPuzzleController : IWorldPuzzleController
{
    void ForceComplete();
}

/// A puzzle that counts only while a mission needs it.
public interface IActivatableWorldPuzzleController : IWorldPuzzleController
{
    bool IsActive { get; }
    void Activate();
    void Deactivate();
}

/// A puzzle or task with several equal parts.
public interface ICounted
{
    int Count { get; }
    int Done { get; }
}

public interface IWorldPuzzleProvider
{
    /// The puzzle that the player is working on.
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

    /// Also works for puzzles that are not loaded.
    bool IsPuzzleComplete(WorldPuzzleId id);
    void ClearProgress();
    void ClearPuzzleProgress(WorldPuzzleId id);
}

/// The position of the next unsolved part of a puzzle.
public sealed class PuzzlePositionProvider(IWorldPuzzleController puzzle, IPlayerProvider playerProvider) : IPointOfInterestPositionProvider
{
    public Vector3 Position => puzzle.FindNext(playerProvider.Unit?.Body.Position ?? puzzle.RewardPosition);
    public bool IsDynamic => true;
}

/// Knows the loaded puzzles, and saves which ones are solved.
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

using Newtonsoft.Json;

namespace Korrin.World;

public sealed record PuzzleCompleteSignal : IActivityCompletedSignal;

/// Raised when one of several parts is done.
public sealed record PuzzlePartDoneSignal(LocalizationId Kind, int Done, int Count);

/// Something in the city that can be solved once. Each kind adds its own rule, and completes the puzzle when it is met.
public abstract class AbstractPuzzleController : SceneComponent, IForceCompletableWorldPuzzleController
{
    private IWorldPuzzleStorage? _storage;
    private IRewardSpawner _rewardSpawner = null!;
    private EffectsPoolsManger _effects = null!;

    public event Action<WorldPuzzleId>? PuzzleSolved;

    public required WorldPuzzleId Id { get; init; }

    /// Actions that show the solved look and the unsolved look.
    public DesignerActions CompleteActions { get; init; } = new();
    public DesignerActions PrepareActions { get; init; } = new();

    /// Where the reward comes from; null for the puzzle itself.
    public Transform? RewardTransform { get; init; }

    /// Where the effect is shown; null for the place of the reward.
    public Transform? CompleteEffectTransform { get; init; }
    public EffectId CompleteEffectId { get; init; } = new("Puzzle Complete Effect");
    public bool BlockRewardDrop { get; init; }

    /// A chest with this amount replaces the usual reward.
    public bool DropCase { get; init; }
    public int CaseAmount { get; init; } = 400;

    public Vector3 RewardPosition => (RewardTransform ?? Transform).Position;

    /// Where the reward falls: a place that the player sees.
    protected virtual Vector3 DropPosition => RewardPosition;

    [JsonIgnore]
    public bool IsSolved { get; private set; }
    public virtual bool IsUnderWay => false;

    protected ISignalObserver Signals { get; private set; } = null!;

    public void Construct(IWorldPuzzleStorage storage, IRewardSpawner rewardSpawner, EffectsPoolsManger effects, ISignalObserver signals)
    {
        _storage = storage;
        _rewardSpawner = rewardSpawner;
        _effects = effects;
        Signals = signals;
    }

    public virtual void InitializeUnsolved()
    {
        IsSolved = false;
        PrepareActions.Run();
    }

    public virtual void InitializeSolved()
    {
        IsSolved = true;
        CompleteActions.Run();
        Rest();
    }

    public void ForceComplete() => CallCompletePuzzle();

    public virtual Vector3 FindNext(Vector3 from) => RewardPosition;

    /// Gives the reward. A puzzle that is solved already gives nothing.
    protected void CallCompletePuzzle()
    {
        if (IsSolved)
            return;
        IsSolved = true;
        Rest();
        DropReward();
        _effects.ShowAt(CompleteEffectId, CompleteEffectTransform?.Position ?? DropPosition);
        PuzzleSolved?.Invoke(Id);
        CompleteActions.Run();
        Signals.Fire(new PuzzleCompleteSignal());
        Analytics.PuzzleCompleted(Id.ToString()!);
    }

    protected Vector3 FindNearest(IEnumerable<SceneComponent> parts, Vector3 from) =>
        parts.Select(part => part.Transform.Position).DefaultIfEmpty(RewardPosition).MinBy(part => Vector3.Distance(part, from));

    /// Stops everything that waits for the player, however the puzzle was solved.
    protected virtual void Rest() { }

    /// Register sets the solved or unsolved state at once, so each kind must have its services by then.
    protected override void OnCreated() => _storage?.Register(this);

    protected override void OnGone() => _storage?.Unregister(this);

    private void DropReward()
    {
        if (BlockRewardDrop)
            return;
        if (DropCase)
            _rewardSpawner.SpawnRewardCaseAtPositionAsync(DropPosition, CaseAmount, (RewardTransform ?? Transform).Rotation).Forget();
        else
            _rewardSpawner.SpawnDefaultRewardAtPosition(DropPosition);
    }
}

/// Solved by a call from outside, as set in the scene.
public sealed class ExternalCompleteWorldPuzzleController : AbstractPuzzleController
{
    public void Complete() => ForceComplete();
}

/// Solved by using an object.
public sealed class InteractWithObjectPuzzleController : AbstractPuzzleController
{
    public void RequestInteraction() => ForceComplete();
}

/// Solved by using an object, once a mission has activated it.
public sealed class ActivatableInteractWithObjectPuzzleController : AbstractPuzzleController, IActivatableWorldPuzzleController
{
    public bool IsActiveByDefault { get; init; }
    public DesignerActions ActivateActions { get; init; } = new();
    public DesignerActions DeactivateActions { get; init; } = new();

    [JsonIgnore]
    public bool IsActive { get; private set; }

    public void RequestInteraction()
    {
        if (IsSolved || !IsActive)
            return;
        SetActive(false);
        CallCompletePuzzle();
    }

    public void Activate()
    {
        if (!IsSolved)
            SetActive(true);
    }

    public void Deactivate() => SetActive(false);

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        SetActive(IsActiveByDefault);
    }

    public override void InitializeSolved()
    {
        base.InitializeSolved();
        SetActive(false);
    }

    private void SetActive(bool isActive)
    {
        if (IsActive == isActive)
            return;
        IsActive = isActive;
        (isActive ? ActivateActions : DeactivateActions).Run();
    }
}

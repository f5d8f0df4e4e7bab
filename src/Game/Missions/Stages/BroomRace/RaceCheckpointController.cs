using Newtonsoft.Json;

namespace Korrin.Missions;

public enum CheckpointState
{
    Collected,

    /// The ring that the player has to pass now.
    ReadyToCollect,

    /// The ring after the one that the player has to pass now.
    Next,
    Waiting,
}

/// A ring in the air. It counts only when its turn has come.
public sealed class RaceCheckpointController : SceneComponent
{
    private IPlayerProvider _playerProvider = null!;

    public event Action<RaceCheckpointController>? OnPlayerTrigger;

    public required SceneObject View { get; init; }
    public Color ReadyToCollectColor { get; init; } = Color.Hex("#FFB130");
    public Color NextColor { get; init; } = Color.Hex("#FFD9A0A0");
    public Color WaitingColor { get; init; } = Color.Hex("#6C79BE80");

    /// Metres from the middle within which the player passes the ring.
    public float Radius { get; init; } = 6;

    [JsonIgnore]
    public CheckpointState State { get; private set; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    public void SetState(CheckpointState state)
    {
        State = state;
        View.IsActive = state != CheckpointState.Collected;
        View.Get<Billboard>().Color = state switch
        {
            CheckpointState.ReadyToCollect => ReadyToCollectColor,
            CheckpointState.Next => NextColor,
            _ => WaitingColor,
        };
    }

    public void PlayerDetected() => OnPlayerTrigger?.Invoke(this);

    protected override void OnFrame()
    {
        if (
            State == CheckpointState.ReadyToCollect
            && _playerProvider.Unit is { } player
            && Vector3.Distance(player.Body.ColliderCenter, Transform.Position) < Radius
        )
            PlayerDetected();
    }
}

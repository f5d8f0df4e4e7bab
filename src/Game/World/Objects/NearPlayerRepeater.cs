namespace Korrin.World;

/// Runs its actions again and again while the player is near.
public sealed class NearPlayerRepeater : SceneComponent
{
    private IPlayerProvider _player = null!;

    /// Metres.
    public float Radius { get; init; } = 20;

    /// Seconds between two runs.
    public float Pause { get; init; } = 6;
    public DesignerActions Actions { get; init; } = new();

    public void Construct(IPlayerProvider player) => _player = player;

    protected override void OnEnabled() => StartRoutine(Repeat());

    private Routine Repeat()
    {
        while (true)
        {
            yield return Wait.Seconds(Pause);
            if (_player.IsPlayerNear(Transform.Position, Radius))
                Actions.Run();
        }
    }
}

namespace Korrin.Session.Tutorial;

/// A ring of steam on the way to the first letter box. It throws the hero on to the next ring, and is removed when the hero lands in the
/// fight there.
public sealed class TutorialRing : ForceJumpAreaTrigger
{
    private IPlayerProvider? _playerProvider;

    public int RingIndex { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnAreaEntered() => Analytics.TutorialRingEntered(RingIndex);

    protected override void OnFrame()
    {
        if (_playerProvider?.Unit is { State: { IsOnGround: true, InBattle.CurrentValue: true } })
            SceneObject.Destroy();
    }
}

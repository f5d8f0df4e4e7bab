using Newtonsoft.Json;

namespace Korrin.World;

/// By night a swarm waits somewhere. It follows the wand of whoever comes near, and wants to be taken home.
public sealed class FirefliesPuzzleController : AbstractPuzzleController
{
    private enum Stage { Day, Waiting, Carried, Home }

    private IPlayerProvider _player = null!;
    private ITimeModeProvider _time = null!;
    private PlayerDetector _atStart = null!, _atTarget = null!, _inReach = null!;

    public required FireflySwarm Swarm { get; init; }
    public required Transform Target { get; init; }
    /// Leads from the swarm to the target while it is carried.
    public required SceneObject Way { get; init; }
    /// Metres around the swarm's place, around the target, and how far from its place it goes along.
    public float StartRadius { get; init; } = 5;
    public float TargetRadius { get; init; } = 5;
    public float ResetRadius { get; init; } = 50;
    [JsonIgnore] private Stage Now { get; set => Enter(field = value); }

    public void Construct(IPlayerProvider player, ITimeModeProvider time)
    {
        (_player, _time) = (player, time);
        _atStart = new(Swarm.Transform, StartRadius, player);
        _atTarget = new(Target, TargetRadius, player);
        _inReach = new(Swarm.Transform, ResetRadius, player);
    }

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        Now = Stage.Day;
    }

    public override void InitializeSolved()
    {
        base.InitializeSolved();
        Now = Stage.Home;
    }

    protected override void OnFrame()
    {
        if (!_player.IsUnitExist) return;
        var isNight = _time.TimeModeSystem?.DayTimeMode.CurrentValue == TimeMode.Night;
        switch (Now)
        {
            case Stage.Day when isNight:
                Now = Stage.Waiting;
                break;
            case Stage.Waiting when !isNight:
                Now = Stage.Day;
                break;
            case Stage.Waiting when _atStart.IsDetected:
                Now = Stage.Carried;
                break;
            case Stage.Carried when _atTarget.IsDetected:
                Now = Stage.Home;
                CallCompletePuzzle();
                break;
            case Stage.Carried when !_inReach.IsDetected:
                Now = Stage.Waiting;
                break;
        }
    }

    private void Enter(Stage stage)
    {
        Swarm.SceneObject.IsActive = stage != Stage.Day;
        Way.IsActive = stage == Stage.Carried;
        if (stage == Stage.Carried) Swarm.FollowWand();
        else if (stage == Stage.Home) Swarm.Follow(Target);
        else Swarm.GoHome();
    }
}

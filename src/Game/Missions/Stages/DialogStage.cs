namespace Korrin.Missions;

/// A talk between characters of the mission. The mission continues when the last line is over.
public sealed record DialogStageConfig : AbstractMissionStageConfig
{
    public required IReadOnlyList<SpokenLine> Lines { get; init; }

    /// Whether the characters call from a distance, so that nobody walks up to the others.
    public bool IsFromAfar { get; init; }

    /// Characters who call from a distance do so when the hero arrives, so the stage before has to be repeated with this one.
    public override bool IsContinuation => IsFromAfar;
    public override bool AsksNothing => true;
    public override string StageName => $"Dialogue of {Lines.Count} lines";
}

/// Runs the talk. The camera shows the speakers until the player moves on.
public sealed class DialogStage(
    DialogStageConfig config,
    BaseMissionStageServicesContainer services,
    ICameraLockService cameraLockService,
    IPointOfInterestVisibilityService marks,
    ITemporaryCompanionsConfiguration helpers,
    ICityCrowdService? crowd = null
) : AbstractMissionStage<DialogStageConfig>(config, services)
{
    /// A player who arrives running is stopped, to see the speakers.
    private const float ArrivalStopSeconds = 1.2f;

    /// Seconds after that in which a held movement key is ignored: the player may only not have released it yet.
    private const float StickReleaseSeconds = 5;

    /// A companion this near to their place is not moved.
    private const float CompanionMetresFromPlace = 1.5f;

    /// The last foe is seen to fall before anybody talks.
    private const float LastFallSeconds = 1.2f;

    /// A helper who was beaten in the fight before is back by then.
    private const float HelperReturnSeconds = 3;

    /// During the talk the player cannot attack, because they may still be pressing buttons from the fight before. They are also
    /// invulnerable, because they cannot dodge.
    private static readonly UnitAttribute[] Listening = [UnitAttributesUtility.DisableSkills, UnitAttributesUtility.Invulnerable];

    private readonly CancellationTokenSource _end = new();
    private readonly CoroutineContainer _watch = new();
    private PositionId[] _ids = [];
    private readonly List<IUnit> _friends = [];
    private Vector3[] _speakers = [];

    /// The place of a speaker who is too far from the hero for a picture of both; null otherwise.
    private Vector3? _alone;

    /// Keeps other talks waiting until this one is over.
    private IDisposable? _turn;
    private bool _isOnTheWay;

    /// Whether the picture shows an object; null before the first picture.
    private bool? _isShowing;
    private bool _isPortrait;
    private readonly TalkView _view = new(cameraLockService, services.WindowProvider, marks, crowd);

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [];

    protected override void OnEnter()
    {
        _ids = [.. Config.Lines.Select(line => line.At).OfType<PositionId>().Distinct()];
        if (Player is { } player)
        {
            player.Movement.StopMove();
            player.State.Attributes.TryRemove(UnitAttributesUtility.SittingAttributes); // a hero who crouches after a fall gets up
        }
        if (Config.Objective is { } task)
            RegisterObjective(new ProgressionObjective(Services.ActivityType, _ => "", new(task)) { IsVisible = true });
        Talk().Forget();
    }

    protected override void OnExit(MissionStageProgressResponse response) => End();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        End();
        return Task.CompletedTask;
    }

    private bool IsLastFoeFalling() =>
        Player?.Stats.LastAttack.Targets is [{ IsExist: true, State.Health.CurrentValue: <= 0 } last, ..]
        && last.Body.Transform.SceneObject.IsActiveInScene;

    private bool IsOnTheWayBack(PositionId id) =>
        helpers.Companions.Any(helper => helper.CharacterId.ToString() == Path.GetFileName(id.ToString()))
        && TalkManners.FindFriend(id) is null
        && (
            TalkManners.FindPerson(id, Positions.Get(id).Position) is not { } person
            || person.Find<IUnit>(In.Parents) is { State.IsDead: true }
        );

    private Vector3 FindSpeaker(PositionId id)
    {
        var place = Positions.Get(id).Position;
        if (TalkManners.FindFriend(id) is { } friend && friend != Player)
            BringForward(friend, place);
        return TalkManners.FindPerson(id, place)?.Transform.Position ?? place;
    }

    /// Moves a companion who takes part in the talk to the place: they may be streets away. They stay there until their last line.
    private void BringForward(IUnit friend, Vector3 place)
    {
        friend.Movement.StopMove();
        friend.State.Attributes.Hold(this, UnitAttributesUtility.CinematicPlaying);
        _friends.Add(friend);
        if (Vector3.Distance(friend.Body.Position, place) < CompanionMetresFromPlace)
            place = friend.Body.Position;
        friend.Body.Transform.Place = new(
            place,
            Player is { Body: var hero } && (hero.Position - place).Flat is { HasLength: true } way
                ? Quaternion.Look(way)
                : friend.Body.Transform.Rotation
        );
    }

    private async Task Talk()
    {
        // Both the story and a job may have a talk at this place: one after the other.
        await Wait.While(() => Player?.HasAttribute(UnitAttributesUtility.Talking) == true).With(_end.Token);
        _turn = TalkManners.Listen(Player);
        if (IsLastFoeFalling())
            await Wait.While(IsLastFoeFalling, LastFallSeconds).With(_end.Token);
        if (_ids.Any(IsOnTheWayBack))
        {
            Halt();
            await Wait.Until(() => !_ids.Any(IsOnTheWayBack), HelperReturnSeconds).With(_end.Token);
        }
        _speakers = [.. _ids.Select(FindSpeaker)];
        if (_speakers.Length > 0)
        {
            if (!Config.IsFromAfar)
                await ComeNearer();
            TurnToHero();
        }
        if (_speakers.Length > 0 || Config.Lines.Any(line => line.Shows is not null || line.Holds is not null))
            _watch.Start(FreeWhenWalking());
        await Services.UiHintService.SayAll(Config.Lines, Positions, Services.PlayerProvider, isWatched: true, _end.Token, Look);
        End();
        IsStageComplete = true;
    }

    /// Takes a hero who is too far away to the speakers, and lets one who stands too close step aside.
    private async Task ComeNearer()
    {
        Halt();
        if (Player is not { } hero)
            return;
        TalkManners.Come(hero, _speakers[0]);
        if (TalkManners.StepOut(hero, _speakers) is > 0 and var seconds)
            await Wait.Seconds(seconds).With(_end.Token);
    }

    /// All speakers face the hero until it is their turn to speak.
    private void TurnToHero()
    {
        if (Player is not { } hero)
            return;
        for (var i = 0; i < _ids.Length; i++)
            TalkManners.LookAt(TalkManners.FindPerson(_ids[i], _speakers[i]), hero.Body.Position);
    }

    /// Shows the speaker, or the thing they talk about.
    private void Look(SpokenLine line)
    {
        if (_isOnTheWay || Player is not { } player)
            return;
        var alone =
            line.At is { } id && _speakers[Array.IndexOf(_ids, id)] is var speaker && !TalkView.FitsWith(player.Body.Position, speaker)
                ? speaker
                : (Vector3?)null;
        if (line.Holds is not null && line.At is null)
        {
            if (!_isPortrait)
                Routines.Start(TalkManners.Turn(player.Body.Transform, _view.Portray(player.Body)));
        }
        else if (line.Shows is { } thing)
            _view.Show(Positions.Get(thing).Position, Positions.Get(line.SeenFrom ?? Config.PositionId).Position);
        else if (_speakers.Length == 0)
            _view.Free();
        else if (_isPortrait || _isShowing is not false || alone != _alone)
            _view.Frame(player.Body, alone is { } one ? [one] : _speakers);
        _isShowing = line.Shows is not null;
        _isPortrait = line.Holds is not null;
        _alone = alone;
    }

    private Routine FreeWhenWalking()
    {
        Halt();
        Player?.State.Attributes.Hold(this, Listening);
        yield return Wait.Seconds(ArrivalStopSeconds);
        // A player who arrived running may still hold the movement key.
        for (var held = 0f; held < StickReleaseSeconds && TalkManners.WalksOn; held += Clock.Delta)
            yield return Wait.Frame;
        ReleasePlayer();
        while (!TalkManners.WalksOn)
            yield return Wait.Frame;
        _isOnTheWay = true;
        _view.Free();
        FreeHands();
    }

    private void FreeHands() => Player?.State.Attributes.Release(this);

    /// Holds the hero, but one who is in the air flies on and lands where a swing ends.
    private void Halt()
    {
        Player?.Input.Hold(this);
        Player?.Movement.StopMove();
    }

    private void End()
    {
        _end.Cancel();
        _watch.Stop();
        ReleasePlayer();
        FreeHands();
        _view.Free();
        foreach (var friend in _friends)
            friend.State.Attributes.Release(this);
        _friends.Clear();
        _turn?.Dispose();
    }
}

/*
 * Phases that act on the player's hero: placing them before a challenge, playing an animation,
 * moving them at once, or lending another hero. PhaseRow enters a phase, waits for its completion
 * and then exits it, but it can also exit a phase that is still running. The two phases that take
 * time therefore run in a CoroutineContainer and undo their effects in OnExit, which has to cope
 * with a half-finished run. The other two do their work in OnEnter and complete there.
 */
namespace Korrin.Missions.Campaign;

/// Places the player at a point in the right direction, and counts down.
public sealed record MoveAndTurnPlayerPhaseConfig : IPhaseConfig
{
    public required SpawnPointId TargetPoint { get; init; }

    /// Seconds for turning and counting down.
    public float TurnDuration { get; init; } = 3;
    public bool ShowChallengeDetailPopup { get; init; }
    /// <summary>
    /// Used only when ShowChallengeDetailPopup is set; otherwise the countdown gets null in place
    /// of a label.
    /// </summary>
    public LocalizationId ChallengeDetailLabelId { get; init; } = new();
}

public sealed class MoveAndTurnPlayerPhase(MoveAndTurnPlayerPhaseConfig config, ISpawnPointsProvider spawnPoints, ChallengeStart start)
    : FunctionPhase<MoveAndTurnPlayerPhaseConfig>(config)
{
    private readonly CoroutineContainer _turn = new();

    public override float ImpactToProgress => 1;

    protected override void OnEnter() => _turn.Start(Turn());

    /// <summary>
    /// Reached after a finished countdown and after an interrupted one, so what ChallengeStart
    /// holds is freed in both cases.
    /// </summary>
    protected override void OnExit()
    {
        _turn.Stop();
        start.Free();
    }

    private Routine Turn()
    {
        yield return Wait.For(
            start.CountDown(
                spawnPoints.Get(Config.TargetPoint).Transform.Place,
                Config.TurnDuration,
                Config.ShowChallengeDetailPopup ? Config.ChallengeDetailLabelId : null
            )
        );
        Complete();
    }
}

/// Plays an animation on the hero that has no effect on the game.
public sealed record PlayerPlayCinematicAnimationPhaseConfig(AnimatorTriggerInfo Animation, bool IsCinematicStateOnExit = false)
    : IPhaseConfig;

public sealed class PlayerPlayCinematicAnimationPhase(PlayerPlayCinematicAnimationPhaseConfig config, IPlayerProvider playerProvider)
    : FunctionPhase<PlayerPlayCinematicAnimationPhaseConfig>(config)
{
    private readonly CoroutineContainer _animation = new();
    /// <summary>
    /// The hero who plays at the moment. Free needs it, because the provider may already name
    /// another unit when the old one has to be released.
    /// </summary>
    private IUnit? _hero;

    protected override void OnEnter()
    {
        if (playerProvider.Unit is { } hero)
            Play(hero);
        // Subscribed even if a hero is there, for a change of heroes. If there is none yet, the
        // phase waits here for the first one to spawn.
        playerProvider.OnSpawnPlayer += Play;
    }

    protected override void OnExit()
    {
        // Unsubscribed before Free, so that a hero who spawns now can't be held again with nobody
        // left to release them.
        playerProvider.OnSpawnPlayer -= Play;
        _animation.Stop();
        Free();
    }

    /// Plays the animation. If the player changes heroes meanwhile, the new hero plays it.
    private void Play(IUnit hero)
    {
        // Lets go of the previous hero; on the first call there is none and nothing happens.
        Free();
        _hero = hero;
        // The holds are registered under this phase, and Free has to give back each of them with
        // the same key.
        hero.State.Attributes.Hold(this, UnitAttributesUtility.CinematicPlaying);
        hero.Input.Hold(this);
        hero.UseTransparentLayer(); // neither shots nor passers-by can hit the hero
        hero.Movement.StopMove();
        _animation.Start(CompleteAfterAnimation());
    }

    private Routine CompleteAfterAnimation()
    {
        // SetTrigger returns the seconds to wait, so the phase lasts as long as the value it
        // reports for this animation.
        yield return Wait.Seconds(_hero!.Animator.SetTrigger(Config.Animation));
        Complete();
    }

    /// <summary>
    /// Reverses what Play did to the hero. A hero who no longer exists is skipped, as there is
    /// nothing left to restore.
    /// </summary>
    private void Free()
    {
        if (_hero is not { IsExist: true } hero)
            return;
        // Applied before the phase's own hold is released, so that the state has no gap in
        // between. Nothing in this class removes it afterwards.
        if (Config.IsCinematicStateOnExit)
            hero.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        hero.State.Attributes.Release(this);
        hero.RestoreLayer();
        hero.Input.Release(this);
        hero.Animator.HandleAction();
    }
}

public sealed record SetPlayerPositionAndRotationAfterCutsceneStartPhaseConfig(SpawnPointId TargetTransform) : IPhaseConfig;

public sealed class SetPlayerPositionAndRotationAfterCutsceneStartPhase(
    SetPlayerPositionAndRotationAfterCutsceneStartPhaseConfig config,
    ISpawnPointsProvider spawnPoints,
    IPlayerProvider playerProvider
) : FunctionPhase<SetPlayerPositionAndRotationAfterCutsceneStartPhaseConfig>(config)
{
    protected override void OnEnter()
    {
        // Without a hero the move is left out, but the phase still completes, so the sequence
        // can't get stuck here.
        playerProvider.Unit?.Body.Transform.Place = spawnPoints.Get(Config.TargetTransform).Transform.Place;
        Complete();
    }
}

/// Lends the player a hero with their skills, until the mission removes them again.
public sealed record AddTemporaryCharacterPhaseConfig : IPhaseConfig
{
    public required TemporaryCharacterContent TemporaryCharacterContent { get; init; }
    public IReadOnlyList<TemporarySkillContent> TemporarySkillContents { get; init; } = [];
    public bool RestoreFullSkillEnergy { get; init; }
}

public sealed class AddTemporaryCharacterPhase(
    AddTemporaryCharacterPhaseConfig config,
    IPositionSetProvider mission,
    LentHeroes lentHeroes,
    IPlayerProvider playerProvider
) : FunctionPhase<AddTemporaryCharacterPhaseConfig>(config)
{
    private const int FullEnergy = 100;

    protected override void OnEnter()
    {
        lentHeroes.Lend(mission, Config.TemporaryCharacterContent, Config.TemporarySkillContents);
        // The unit is read only after Lend, so the energy goes to whoever is the player's unit
        // once the hero has been lent.
        if (Config.RestoreFullSkillEnergy)
            playerProvider.Unit?.State.SetSkillEnergy(FullEnergy);
        Complete();
    }
}

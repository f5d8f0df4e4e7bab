/*
 * Turns the settings of stages that touch the scene, such as cutscenes, fades, dialogs and player
 * moves, into phase configs that describe what is to happen. The two cinematic stages yield a
 * sequence from GetPhasesInternal, in which the order matters, while the stages based on
 * SinglePhaseStage supply one phase each. Changes of the screen's darkness go through Fades. A
 * stage that darkens the screen for its own purposes also yields the phase that lights it again,
 * whereas FadeScreenSwitchStage does one half and relies on another stage for the other.
 */
namespace Korrin.Missions.Campaign;

/// When the screen is dark around a cutscene.
public enum FadeScreenShowingType
{
    /// <summary>
    /// The default of a stage that sets no mode, because its value is 0.
    /// </summary>
    DontShowFadeScreen = 0,
    /// <summary>
    /// Darkens like ShowFadeScreenOnEnter, but the fade is created with startOnPrepare set.
    /// </summary>
    ShowFadeScreenOnPreparing = 1,
    ShowFadeScreenOnEnter = 2,
    /// <summary>
    /// Leaves the beginning uncovered and adds its two fade phases behind the cutscene.
    /// </summary>
    ShowFadeScreenOnFinish = 3,
}

/// A cutscene. The hero is moved to the place that it needs.
public sealed record TimelineCutsceneStage : BaseStage
{
    public FadeScreenShowingType FadeScreenShowing { get; init; }

    /// Seconds.
    public float ShowFadeScreenDuration { get; init; } = 0.8f;

    /// Attributes for the hero, in addition to those of every cutscene.
    public IReadOnlyList<UnitAttribute> AttributesToAddOnStartStage { get; init; } = [];
    public IReadOnlyList<UnitAttribute> AttributesToRemoveOnFinishStage { get; init; } = [];

    /// Seconds after which the mission continues while the cutscene still plays; null waits for its end.
    public float? TimeUntilMissionCompletion { get; init; }
    public required GameObjectAssetId CutsceneId { get; init; }
    public PositionId PositionId { get; init; } = new();

    /// The place of the player; null leaves the player in place.
    public SpawnPointId? PlayerPoint { get; init; }

    /// <summary>
    /// Both modes yield the same phases and differ only in when the darkening starts. A new mode
    /// that hides the preparations must be added here, or neither the darkening nor its matching
    /// lighting is yielded.
    /// </summary>
    private bool IsDarkBefore =>
        FadeScreenShowing is FadeScreenShowingType.ShowFadeScreenOnPreparing or FadeScreenShowingType.ShowFadeScreenOnEnter;

    protected override IReadOnlyList<UnitAttribute> GetAttributesToAddOnStartStage() => AttributesToAddOnStartStage;

    /// <summary>
    /// JustSpawned is removed at the end whatever the settings say, so the list needs to name only
    /// the additional attributes.
    /// </summary>
    protected override IReadOnlyList<UnitAttribute> GetAttributesToRemoveOnFinishStage() =>
        [UnitAttributesUtility.JustSpawned, .. AttributesToRemoveOnFinishStage];

    /// <summary>
    /// With ShowFadeScreenOnPreparing and a PlayerPoint this gives six phases: darken over 0.8
    /// seconds, restore health, leave the vehicle, place the player, light in 0 seconds, play. With
    /// DontShowFadeScreen and no point three remain: restore, leave, play.
    /// </summary>
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        if (IsDarkBefore)
            yield return Fades.Show(ShowFadeScreenDuration, FadeScreenShowing == FadeScreenShowingType.ShowFadeScreenOnPreparing);
        yield return new MissionActionPhaseConfig(new RestoreSquadHealthMissionActionConfig());
        yield return new MissionActionPhaseConfig(new DropPlayerFromVehicleMissionActionConfig());
        // Comes after leaving the vehicle and before the lighting, so that the jump to the point
        // falls into the dark part when there is one.
        if (PlayerPoint is { } point)
            yield return new SetPlayerPositionAndRotationAfterCutsceneStartPhaseConfig(point);
        // Must keep the same condition as the darkening above, otherwise the screen would stay
        // dark during the cutscene or be lit without need.
        if (IsDarkBefore)
            yield return Fades.Hide(0);
        yield return new MissionStagePhaseConfig(
            new PlayCutsceneConfig
            {
                CutsceneId = CutsceneId,
                PositionId = PositionId,
                TimeUntilMissionCompletion = TimeUntilMissionCompletion,
            }
        );
        if (FadeScreenShowing != FadeScreenShowingType.ShowFadeScreenOnFinish)
            yield break;
        // Covers the end of the cutscene: the darkening takes the set duration, the lighting 0
        // seconds.
        yield return Fades.Show(ShowFadeScreenDuration);
        yield return Fades.Hide(0);
    }
}

/// An animation of the hero without any effect on the game.
public sealed record AnimationCinematicStage : BaseStage
{
    /// <summary>
    /// One list for both start and finish, so that exactly what was added is removed again.
    /// </summary>
    private static readonly UnitAttribute[] Cinematic = [UnitAttributesUtility.CinematicPlaying];

    public required AnimatorTriggerInfo CinematicAnimation { get; init; }

    /// Whether the screen is dark at the beginning, and the seconds for darkening and lighting it.
    public bool ShowFadeOnBeginningScreen { get; init; }
    /// <summary>
    /// Both durations matter only when ShowFadeOnBeginningScreen is set; otherwise no fade phase is
    /// yielded.
    /// </summary>
    public float ShowFadeScreenDuration { get; init; } = 0.8f;
    public float HideFadeScreenDuration { get; init; } = 0.1f;

    protected override IReadOnlyList<UnitAttribute> GetAttributesToAddOnStartStage() => Cinematic;

    protected override IReadOnlyList<UnitAttribute> GetAttributesToRemoveOnFinishStage() => Cinematic;

    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        if (ShowFadeOnBeginningScreen)
            yield return Fades.Show(ShowFadeScreenDuration);
        yield return new MissionActionPhaseConfig(new DropPlayerFromVehicleMissionActionConfig());
        yield return new MissionActionPhaseConfig(new RestoreSquadHealthMissionActionConfig());
        // The screen is lit before the animation phase, so the darkness covers only the leaving of
        // the vehicle and the healing.
        if (ShowFadeOnBeginningScreen)
            yield return Fades.Hide(HideFadeScreenDuration);
        yield return new PlayerPlayCinematicAnimationPhaseConfig(CinematicAnimation, IsCinematicStateOnExit: true);
    }
}

/// Darkens or lights the screen. With StartOnPrepare this happens before the following stages are prepared.
public sealed record FadeScreenSwitchStage(bool IsShow, float ShowFadeScreenDuration = 0.8f, bool StartOnPrepare = false) : SinglePhaseStage
{
    /// <summary>
    /// StartOnPrepare counts only for darkening; lighting ignores it. The duration serves both
    /// directions despite its name.
    /// </summary>
    protected override IPhaseConfig Phase =>
        IsShow ? Fades.Show(ShowFadeScreenDuration, StartOnPrepare) : Fades.Hide(ShowFadeScreenDuration);
}

/// <summary>
/// The one place where fade phases are built, so that the stages agree on how they darken and light
/// the screen.
/// </summary>
internal static class Fades
{
    public static IPhaseConfig Show(float seconds, bool startOnPrepare = false) => Switch(true, seconds, startOnPrepare);

    /// <summary>
    /// Lighting never starts during preparation, since that could uncover what the darkness is
    /// meant to hide.
    /// </summary>
    public static IPhaseConfig Hide(float seconds) => Switch(false, seconds, startOnPrepare: false);

    private static MissionActionPhaseConfig Switch(bool isDark, float seconds, bool startOnPrepare) =>
        new(new SetActiveFadeScreenMissionActionConfig { Show = isDark, Duration = seconds }, startOnPrepare);
}

public sealed record SetBattleUIStage(bool IsBattleUIEnabled) : SinglePhaseStage
{
    /// <summary>
    /// Builds a new config at each read, unlike the dialog stages below, which hand out the
    /// instance they were given.
    /// </summary>
    protected override IPhaseConfig Phase =>
        new MissionActionPhaseConfig(new SetActiveMissionScreensMissionActionConfig { Show = IsBattleUIEnabled });
}

public sealed record AcceptDialogStage(AcceptDialogPhaseConfig Dialog) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => Dialog;
}

public sealed record DialogStage(DialogWithEnemyPhaseConfig DialogWithEnemy) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => DialogWithEnemy;
}

public sealed record InteractUnitStage(InteractUnitPhaseConfig InteractUnit) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => InteractUnit;
}

public sealed record InteractionStage(InteractionPhaseConfig Interaction) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => Interaction;
}

public sealed record UnitAnimationStage(UnitAnimationPhaseConfig UnitAnimation) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => UnitAnimation;
}

public sealed record MoveAndTurnPlayerStage(MoveAndTurnPlayerPhaseConfig Start) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => Start;
}

public sealed record WebIntroTutorialStage(WebIntroTutorialConfig WebIntroTutorial) : SinglePhaseStage
{
    /// <summary>
    /// Takes the plain tutorial config and wraps it here, while the neighbouring stages receive a
    /// finished phase config.
    /// </summary>
    protected override IPhaseConfig Phase => new WebIntroTutorialPhaseConfig(WebIntroTutorial);
}

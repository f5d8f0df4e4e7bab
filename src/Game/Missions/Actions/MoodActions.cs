/*
 * Changes the mood around a mission: music, time of day, fade screen, windows, scene objects,
 * health bars, a shader value and fog. Each config record holds the settings for one action class,
 * which receives it in its constructor. The MissionAction classes act once and leave the result in
 * place. The revertable ones undo their effect in Revert: some switch to the opposite state, some
 * restore a value or handle kept since Invoke, and the fog takes its request back from CityMood.
 * Invoke and Revert must therefore reach the same instance.
 */
using Korrin.UI.HealthBars;

namespace Korrin.Missions;

/// Plays music that continues after the mission.
public sealed record SetMusicThemeMissionActionConfig : AbstractMissionActionConfig
{
    public required CustomMusicProfileId ProfileId { get; init; }
    public MusicOverridePriority Priority { get; init; } = MusicOverridePriority.Custom;
    public override string Name => "SetMusicThemeMissionAction";
}

public sealed class SetMusicThemeMissionAction(SetMusicThemeMissionActionConfig config, IMusicDirector musicDirector) : MissionAction
{
    /// <summary>
    /// The handle that PushOverride returns is not kept, so this action has no means to end the
    /// override.
    /// </summary>
    protected override void Invoke() => musicDirector.PushOverride(config.ProfileId, config.Priority);
}

public sealed record SetCustomMusicProfileRevertableActionConfig : AbstractRevertableActionConfig
{
    public required CustomMusicProfileId ProfileId { get; init; }
    public MusicOverridePriority Priority { get; init; } = MusicOverridePriority.Custom;
    public override string Name => "SetCustomMusicProfileRevertableAction";
}

public sealed class SetCustomMusicProfileRevertableAction(SetCustomMusicProfileRevertableActionConfig config, IMusicDirector musicDirector)
    : IRevertableAction
{
    private IDisposable? _override;

    public void Invoke()
    {
        // A second Invoke first disposes the earlier override; otherwise its only handle would be
        // overwritten and Revert could not end it.
        Revert();
        _override = musicDirector.PushOverride(config.ProfileId, config.Priority);
    }

    public void Revert()
    {
        _override?.Dispose();
        _override = null;
    }
}

/// Stops the time of day.
public sealed record FreezeDayTimeRevertableActionConfig : AbstractRevertableActionConfig
{
    /// <summary>
    /// FreezeTo and UnfreezeTo count only while Hour is null. With an hour, Revert just lets the
    /// time continue and sets no mode.
    /// </summary>
    public TimeMode FreezeTo { get; init; }
    public TimeMode UnfreezeTo { get; init; }

    /// The hour at which the time stops; null takes the beginning of that half of the day.
    public float? Hour { get; init; }
    public override string Name => $"Freeze day at {FreezeTo}, revert to {UnfreezeTo}";
}

public sealed class FreezeDayTimeRevertableAction(
    FreezeDayTimeRevertableActionConfig config,
    ITimeModeProvider timeModeProvider,
    ISignalObserver signals
) : IRevertableAction
{
    public void Invoke()
    {
        // The hour is added to midnight of the default date, so 13.5 means 13:30. It must not be
        // negative, because DateTime can't go below its default value and AddHours would throw.
        if (config.Hour is { } hour)
            signals.Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(hour)));
        else
            Set(config.FreezeTo, true);
    }

    public void Revert()
    {
        // Tests the same setting as Invoke, so that a clock stopped by signal is continued by
        // signal, and a paused time mode system is released through that system.
        if (config.Hour is null)
            Set(config.UnfreezeTo, false);
        else
            signals.Fire(new ContinueTimeSignal());
    }

    private void Set(TimeMode timeMode, bool isPaused)
    {
        // Without a time mode system the call has no effect, and it is not made up for when a
        // system appears later.
        if (timeModeProvider.TimeModeSystem is not { } system)
            return;
        system.SetTimeMode(timeMode);
        system.SetPause(isPaused);
    }
}

public sealed record SetActiveFadeScreenRevertableActionConfig : AbstractRevertableActionConfig
{
    public bool Show { get; init; } = true;
    public float Duration { get; init; }
    public override string Name => (Show ? "Show" : "Hide") + " fade screen";
}

public sealed class SetActiveFadeScreenRevertableAction(SetActiveFadeScreenRevertableActionConfig config, IFadePopupService fade)
    : SwitchRevertableAction(config.Show)
{
    /// <summary>
    /// The fade is started and not awaited, so Switch returns while the screen still changes.
    /// Invoke and Revert use the same duration.
    /// </summary>
    protected override void Switch(bool isOn) => fade.SetActiveAsync(isOn, config.Duration).Forget();
}

/// Shows or hides the windows of play during a mission.
public sealed record SetActiveMissionScreensMissionActionConfig : AbstractMissionActionConfig
{
    public bool Show { get; init; } = true;
    public override string Name => (Show ? "Show" : "Hide") + " mission screens";
}

public sealed class SetActiveMissionScreensMissionAction(SetActiveMissionScreensMissionActionConfig config, IWindowProvider windowProvider)
    : MissionAction
{
    /// <summary>
    /// There is no way back in this action: a mission that hides the screens needs a second action
    /// with Show set to true.
    /// </summary>
    protected override void Invoke() => MissionScreensUtility.SetActive(windowProvider, config.Show);
}

/// Shows or hides objects of the scene that are registered under a tag.
public sealed record SetActiveRegisteredGameObjectsActionConfig : AbstractMissionActionConfig
{
    public required string GameObjectTag { get; init; }
    public bool Active { get; init; } = true;
    public override string Name => $"{(Active ? "Enable" : "Disable")} registered game objects ({GameObjectTag})";
}

public sealed class SetActiveRegisteredGameObjectsAction(SetActiveRegisteredGameObjectsActionConfig config, IGameObjectRegistry registry)
    : MissionAction
{
    /// <summary>
    /// The state stays after the mission. The revertable action below is the one for a change that
    /// has to end.
    /// </summary>
    protected override void Invoke() => registry.SetActive(config.GameObjectTag, config.Active);
}

public sealed record SetActiveRegisteredGameObjectsRevertableActionConfig : AbstractRevertableActionConfig
{
    public required string GameObjectTag { get; init; }
    public bool Active { get; init; } = true;
    public override string Name => $"{(Active ? "Enable" : "Disable")} registered game objects ({GameObjectTag})";
}

public sealed class SetActiveRegisteredGameObjectsRevertableAction(
    SetActiveRegisteredGameObjectsRevertableActionConfig config,
    IGameObjectRegistry registry
) : SwitchRevertableAction(config.Active)
{
    /// <summary>
    /// Revert sets the opposite of Active, not the state found before. With Active false, Invoke
    /// hides the objects and Revert shows them, even if they were hidden already.
    /// </summary>
    protected override void Switch(bool isOn) => registry.SetActive(config.GameObjectTag, isOn);
}

/// Shows or hides the large health bars of group leaders.
public sealed record SetEliteUnitsHealthBarActiveRevertableActionConfig : AbstractRevertableActionConfig
{
    public bool Active { get; init; } = true;
    public required EnemyGroupId EnemyGroupId { get; init; }
    public override string Name => $"{(Active ? "Show" : "Hide")} elite health bar ({EnemyGroupId})";
}

public sealed class SetEliteUnitsHealthBarActiveRevertableAction(
    SetEliteUnitsHealthBarActiveRevertableActionConfig config,
    IWindowProvider windowProvider
) : SwitchRevertableAction(config.Active)
{
    protected override void Switch(bool isOn)
    {
        // The bars are looked up anew at each switch, so one that joins the group after Invoke
        // keeps its own visibility until Revert.
        foreach (var bar in windowProvider.EliteBarsOf(config.EnemyGroupId))
            (isOn ? bar.MakeVisible : bar.MakeInvisible).Execute();
    }
}

public static class EliteBars
{
    /// <summary>
    /// The view model holds its group as text, hence the comparison with ToString. The query is
    /// lazy and reads EliteUnits only when a caller enumerates it.
    /// </summary>
    public static IEnumerable<EliteEnemyHealthBarViewModel> EliteBarsOf(this IWindowProvider windows, EnemyGroupId group) =>
        windows.GetPopup<HealthBarSetPopupViewModel>(asSingle: true).EliteUnits.Where(bar => bar.EnemyGroupId == group.ToString());
}

/// Sets a global value for all shaders.
public sealed record SetGlobalShaderVariableRevertableActionConfig : AbstractRevertableActionConfig
{
    public string VariableName { get; init; } = GlobalShaderVariables.DitherEffect;
    public float FloatValue { get; init; }
    public override string Name => "Set global shader variable " + VariableName;
}

public sealed class SetGlobalShaderVariableRevertableAction(SetGlobalShaderVariableRevertableActionConfig config) : IRevertableAction
{
    /// <summary>
    /// The value from before the first Invoke; null means that there is nothing to restore.
    /// </summary>
    private float? _before;

    public void Invoke()
    {
        // An unsupported name is logged and leaves _before null, so the later Revert does nothing
        // either.
        if (!GlobalShaderVariables.TryGetInfo(config.VariableName, out _))
        {
            DevLogs.LogError("Unsupported global shader variable: " + config.VariableName);
            return;
        }
        // Only the first Invoke stores the value. If it was 0 and FloatValue is 1, a second Invoke
        // would read 1, but ??= keeps the 0 that Revert has to write.
        _before ??= Graphics.Globals.GetFloat(config.VariableName);
        Graphics.Globals.Set(config.VariableName, config.FloatValue);
    }

    public void Revert()
    {
        if (_before is { } before)
            Graphics.Globals.Set(config.VariableName, before);
        _before = null;
    }
}

/// Changes the colour of the fog over the city.
public sealed record ChangeFogRevertableActionConfig : AbstractRevertableActionConfig
{
    public Color FogColor { get; init; } = Color.White;

    /// Seconds for the change at the beginning, and for the change back.
    public float StartChangeFogDuration { get; init; } = 3;
    public float EndChangeFogDuration { get; init; } = 3;
    public override string Name => "Change fog";
}

public sealed class ChangeFogRevertableAction(ChangeFogRevertableActionConfig config, CityMood mood) : IRevertableAction
{
    /// <summary>
    /// The action itself is the owner of the request, and Revert must name the same owner to take
    /// it back. The fade begins at the haze shown at that moment, so a change that interrupts
    /// another does not jump.
    /// </summary>
    public void Invoke() => mood.AskForHaze(this, config.FogColor, config.StartChangeFogDuration);

    public void Revert() => mood.LeaveHaze(this, config.EndChangeFogDuration);
}

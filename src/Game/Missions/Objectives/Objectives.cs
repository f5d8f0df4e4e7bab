using Korrin.UI;

namespace Korrin.Missions;

/// The present task as it is shown to the player.
public interface IMissionObjective
{
    event Action? OnUpdated;
}

/// A task with a progress bar.
public sealed class ProgressionObjective(
    GameplayActivityType activityType,
    Func<float, string> progressText,
    ProgressBarPopupConfigModifier? configModifier = null
) : IMissionObjective
{
    public event Action? OnUpdated;

    public GameplayActivityType ActivityType => activityType;

    /// The differences from the usual bar of the activity.
    public ProgressBarPopupConfigModifier? ConfigModifier => configModifier;

    /// Whether the task only leads to a mark, without a fight or a time limit.
    public bool IsWay { get; init; }

    /// The id of the mark to which the task leads.
    public string? GoalId { get; set; }

    /// The task's place while it has no mark, such as the place of the nearest enemy during a fight.
    public Func<Vector3?>? Place { get; init; }
    public string ProgressText => progressText(Progress);
    public bool IsVisible
    {
        get;
        set => Change(ref field, value);
    }
    public bool IsClockModeEnabled
    {
        get;
        set => Change(ref field, value);
    }
    public float Progress
    {
        get;
        set => Change(ref field, value);
    }

    /// Raises OnUpdated when only the text has changed.
    public void Tell() => OnUpdated?.Invoke();

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        OnUpdated?.Invoke();
    }
}

public interface IMissionObjectivePresenter
{
    /// Shows an objective until it is removed.
    void Register(IMissionObjective objective);
    void Remove(IMissionObjective objective);

    /// Whether this objective is the one on the screen.
    bool IsShown(IMissionObjective objective);

    /// Shows this objective before those of other activities, because the player has returned to it.
    void Return(IMissionObjective objective);
}

public interface IMissionObjectivePresenterProvider
{
    IMissionObjectivePresenter Get(GameplayActivityType activityType);
}

/// Shows objectives on the only progress bar: of the visible ones, the latest.
public sealed class ObjectivePresenter(IProgressBarPopupController progressBar, IProgressBarPopupConfig looks)
    : IMissionObjectivePresenter,
        IMissionObjectivePresenterProvider
{
    private readonly List<ProgressionObjective> _missionObjectives = [];
    private ProgressionObjective? _shown;
    private bool _hasStoryRegistered;

    public IMissionObjectivePresenter Get(GameplayActivityType activityType) => this;

    public void Register(IMissionObjective objective)
    {
        if (objective is not ProgressionObjective progression || _missionObjectives.Contains(progression))
            return;
        // At the start of the game the story's objective is added first, so that a side mission that also continues keeps the bar.
        var isStory = progression.ActivityType == GameplayActivityType.MainQuests;
        _missionObjectives.Insert(isStory && !_hasStoryRegistered && progression.IsWay ? 0 : _missionObjectives.Count, progression);
        _hasStoryRegistered |= isStory;
        progression.OnUpdated += UpdateValues;
        UpdateValues();
    }

    public void Remove(IMissionObjective objective)
    {
        if (objective is not ProgressionObjective progression || !_missionObjectives.Remove(progression))
            return;
        progression.OnUpdated -= UpdateValues;
        UpdateValues();
    }

    public bool IsShown(IMissionObjective objective) => objective == _shown;

    public void Return(IMissionObjective objective)
    {
        if (objective is not ProgressionObjective progression || _shown?.ActivityType == progression.ActivityType)
            return;
        if (_missionObjectives.Remove(progression))
            _missionObjectives.Add(progression);
        UpdateValues();
    }

    /// The id of the mark for the objective on the screen.
    public string? GoalId => _shown?.GoalId;

    /// Whether the mark belongs to an objective that is not on the screen.
    public bool IsWaiting(string markId) => _missionObjectives.Exists(objective => objective != _shown && objective.GoalId == markId);

    /// The place of the objective on the screen, if it has no mark.
    public Vector3? Place => _shown?.Place?.Invoke();

    private void UpdateValues()
    {
        var latest = _missionObjectives.FindLast(objective => objective.IsVisible);
        if (latest is null)
        {
            if (_shown is not null)
                progressBar.Hide();
            _shown = null;
            return;
        }
        progressBar.SetProgress(latest.Progress);
        progressBar.SetProgressText(latest.ProgressText);
        progressBar.EnableClock(latest.IsClockModeEnabled);
        if (latest == _shown)
            return;
        _shown = latest;
        var look = looks.Get(latest.ActivityType);
        progressBar.Show(latest.ConfigModifier?.Merge(look) ?? look, latest.ActivityType);
    }
}

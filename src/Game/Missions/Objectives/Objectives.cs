using Korrin.UI;

namespace Korrin.Missions;

/// What the player is shown to be doing.
public interface IMissionObjective
{
    event Action? OnUpdated;
}

/// A bar that fills.
public sealed class ProgressionObjective(
    GameplayActivityType activityType,
    Func<float, string> progressText,
    ProgressBarPopupConfigModifier? configModifier = null
) : IMissionObjective
{
    public event Action? OnUpdated;

    public GameplayActivityType ActivityType => activityType;

    /// What differs from the usual look of the activity.
    public ProgressBarPopupConfigModifier? ConfigModifier => configModifier;

    /// It leads to a mark; no fight and no clock hangs on it.
    public bool IsWay { get; init; }

    /// The mark that it leads to.
    public string? GoalId { get; set; }

    /// Where it is while no mark leads there: whoever stands before his foes needs none.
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

    /// Tells that the text has changed, and nothing else.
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

    /// Whether this is the one that the player is shown now.
    bool IsShown(IMissionObjective objective);

    /// Shows it rather than that of another activity: the player has turned to it.
    void Return(IMissionObjective objective);
}

public interface IMissionObjectivePresenterProvider
{
    IMissionObjectivePresenter Get(GameplayActivityType activityType);
}

/// Shows objectives on the only bar; the latest one that wants it has it.
public sealed class ObjectivePresenter(IProgressBarPopupController progressBar, IProgressBarPopupConfig looks)
    : IMissionObjectivePresenter,
        IMissionObjectivePresenterProvider
{
    private readonly List<ProgressionObjective> _missionObjectives = [];
    private ProgressionObjective? _shown;
    private bool _hasStoryAsked;

    public IMissionObjectivePresenter Get(GameplayActivityType activityType) => this;

    public void Register(IMissionObjective objective)
    {
        if (objective is not ProgressionObjective progression || _missionObjectives.Contains(progression))
            return;
        // The way that the story takes up when the game begins is no news: a favour that goes on as well keeps the bar.
        var isStory = progression.ActivityType == GameplayActivityType.MainQuests;
        _missionObjectives.Insert(isStory && !_hasStoryAsked && progression.IsWay ? 0 : _missionObjectives.Count, progression);
        _hasStoryAsked |= isStory;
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

    /// The mark of what the player follows now.
    public string? GoalId => _shown?.GoalId;

    /// Whether the mark belongs to a task that waits behind the one that is shown.
    public bool IsWaiting(string markId) => _missionObjectives.Exists(objective => objective != _shown && objective.GoalId == markId);

    /// Where that is, if it has no mark.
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

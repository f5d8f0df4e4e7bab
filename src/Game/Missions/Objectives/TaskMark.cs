using System.Globalization;
using Korrin.World;

namespace Korrin.Missions;

/// A mark in the world that can be shown and hidden. With a task, the screen also shows what to do there and the progress of the way, or of
/// what the stage counts. The mark itself shows the distance in metres.
public sealed class TaskMark(
    GameplayActivityType activity,
    LocalizationId? task,
    IPointsOfInterestStorage points,
    IMissionObjectivePresenter objectives,
    IUiNotificationService notifications,
    IPlayerProvider playerProvider,
    GoalView? view,
    ICounted? counted = null,
    PlaceOfRest? rest = null
)
{
    /// Seconds between two updates of the progress.
    private const float Step = 0.2f;

    private readonly CoroutineContainer _measure = new();
    private CancellationTokenSource _news = new();
    private readonly PointMark _mark = new(points);
    private ProgressionObjective? _way;

    /// If the player returns to something that was begun, `begun` gives the progress to show instead of the way; null before it has begun.
    public void Show(bool isShown, Func<IPointOfInterest> make, Func<float?>? begun = null)
    {
        if (!isShown)
            Hide();
        else if (!_mark.IsShown)
            Show(make(), begun);
    }

    public void Hide()
    {
        if (_mark.IsShown)
            rest?.Errand = null;
        _mark.Hide();
        _measure.Stop();
        _news.Cancel(); // the player has arrived, so the message with the way is out of date
        if (_way is { } way)
            objectives.Remove(way);
        _way = null;
    }

    private void Show(IPointOfInterest point, Func<float?>? begun)
    {
        (point as AbstractMissionPointOfInterest)?.IsBesideStory =
            activity is GameplayActivityType.SideQuests or GameplayActivityType.Riddle;
        _mark.Show(point);
        rest?.Errand = point.PositionProvider;
        if (task is null)
            return;
        view?.LookAt(point.PositionProvider.Position);
        _way = new(
            activity,
            _ => counted is null ? "" : string.Create(CultureInfo.InvariantCulture, $"{counted.Done}/{counted.Count}"),
            new(task)
        )
        {
            IsVisible = true,
            IsWay = true,
            GoalId = (point as AbstractMissionPointOfInterest)?.Id,
        };
        _measure.Start(Measure(_way, point.PositionProvider, begun));
        objectives.Register(_way);
        _news = new();
        if (objectives.IsShown(_way)) // no message for a task that is not on the screen yet
            notifications.ShowNotificationAsync(task.ToString()!, _news.Token, 2).Forget();
    }

    private Routine Measure(ProgressionObjective way, IPointOfInterestPositionProvider goal, Func<float?>? begun)
    {
        for (var whole = 1f; ; )
        {
            if (counted is not null)
                way.Progress = (float)counted.Done / counted.Count;
            else if (begun?.Invoke() is { } done)
                way.Progress = done;
            else if (playerProvider.Unit is { IsExist: true } player)
            {
                var left = Vector3.Distance(player.Body.Position, goal.Position);
                whole = MathF.Max(whole, left);
                way.Progress = 1 - left / whole;
            }
            yield return Wait.Seconds(Step);
        }
    }
}

using Art.City;
using Korrin.UI;

namespace Korrin.Missions;

/// Until there are quests, a slow flight shows the city.
public sealed class PendingMainQuests(ISignalObservable signalObservable, IWindowProvider windowProvider) : IInitialize, IDisposable
{
    private const float Seconds = 240;

    /// Along the shore, away from the bay, and up.
    private static readonly Vector3[] Way =
    [
        new(44, -640, 26), new(106, -400, 34), new(106, -100, 24), new(106, 140, 30), new(200, 330, 62), new(40, 430, 85),
        new(-200, 400, 70), new(-336, 260, 48), new(-336, 0, 26), new(-336, -200, 30), new(-250, -480, 60), new(-100, -640, 40),
    ];

    public void Initialize() => signalObservable.Subscribe<LoginCompleteSignal>(Show);
    public void Dispose() => signalObservable.Unsubscribe<LoginCompleteSignal>(Show);

    private void Show()
    {
        var loading = windowProvider.GetPopup<LoadingPopupViewModel>(true);
        loading.UpdateProgress.Execute(1, 0, 0);
        loading.Hide.Execute(null);

        var flight = new SceneObject("Flight");
        var path = new SceneObject("Way").Add(new SplinePath { Splines = [new() { IsClosed = true, Knots = [.. Way.Select(at => new SplineKnot(Plan.At(at.X, at.Y, at.Z).Origin))] }] });
        flight.Add(new SplineFollower { Path = path, Seconds = Seconds, Loops = true, IsPlaying = true });
        var camera = new SceneObject("Camera", flight.Transform);
        camera.Transform.LocalRotation = Quaternion.Angles(8, 0, 0);
        camera.Add(new SceneCamera { FieldOfView = 55, Near = 0.3f, Far = 9000 });
    }
}

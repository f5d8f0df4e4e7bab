namespace Korrin.Missions;

/// The camera comes to two who talk, and goes back to the player when that is over. What belongs to a fight is not shown meanwhile.
public sealed class TalkView(ICameraLockService cameraLockService, IWindowProvider windowProvider)
{
    /// Metres within which both fit into one picture; those who are farther away are seen alone.
    private const float Together = 9;
    /// Metres from the talk, aside and above, at its closest, and how much farther for each metre between them.
    private const float Aside = 3.2f, Back = 0.35f, Eyes = 1.5f, Above = 0.4f, Lens = 1;

    private readonly List<SceneObject> _anchors = [];

    private static Layers Obstacles => Layers.Of("Environment", "stage");

    /// All who stand near enough to each other; the first speaker else.
    public void Frame(Vector3 hero, params IReadOnlyList<Vector3> speakers)
    {
        Free();
        Vector3[] near = [.. speakers.Where(speaker => Vector3.Distance(speaker.Flat, hero.Flat) < Together)];
        Vector3[] seen = near.Length == 0 ? [speakers[0]] : [hero, .. near];
        var middle = seen.Aggregate(Vector3.Min) / 2 + seen.Aggregate(Vector3.Max) / 2;
        var way = (middle - hero).Flat;
        var distance = Aside + Back * 2 * seen.Max(one => Vector3.Distance(one.Flat, middle.Flat));
        middle += Vector3.Up * Eyes;
        var ahead = way.IsZero() ? Vector3.Forward : way.Normalized; // who stands in somebody is about to step back
        var side = new Vector3(ahead.Z, 0, -ahead.X);
        // From the side on which nothing stands.
        Vector3[] places = [middle + (side - ahead * 0.5f) * distance, middle - (side + ahead * 0.5f) * distance, middle - ahead * (distance + 1)];
        var from = places.Where(IsOpen).Concat(places.Where(place => IsClear(middle, place))).FirstOrDefault(places[^1]);
        cameraLockService.LockCamera(Anchor(middle), Anchor(from + Vector3.Up * Above), CameraType.LockCamera);
        MissionScreensUtility.SetActive(windowProvider, false);

        // All faces are seen, and nothing lies before the lens.
        bool IsOpen(Vector3 place) => IsClear(middle, place) && seen.All(one => IsClear(one + Vector3.Up * Eyes, place)) && IsClear(place, place + Vector3.Down * Lens);
        static bool IsClear(Vector3 from, Vector3 to) => !Physics.Cast(new(from, to - from), Vector3.Distance(from, to), Obstacles, out _);
    }

    public void Free()
    {
        if (_anchors.Count == 0) return;
        cameraLockService.FreeCamera(true);
        MissionScreensUtility.SetActive(windowProvider, true);
        _anchors.ForEach(anchor => anchor.Destroy());
        _anchors.Clear();
    }

    private Transform Anchor(Vector3 at)
    {
        var anchor = new SceneObject("Talk");
        anchor.Transform.Position = at;
        _anchors.Add(anchor);
        return anchor.Transform;
    }
}

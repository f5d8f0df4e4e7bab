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

    public void Frame(Vector3 hero, Vector3 speaker)
    {
        Free();
        var way = (speaker - hero).Flat;
        var isTogether = way.Length() < Together;
        var middle = (isTogether ? (hero + speaker) / 2 : speaker) + Vector3.Up * Eyes;
        var ahead = way.Normalized;
        var side = new Vector3(ahead.Z, 0, -ahead.X);
        var distance = Aside + Back * (isTogether ? way.Length() : 0);
        // From the side on which nothing stands.
        Vector3[] places = [middle + (side - ahead * 0.5f) * distance, middle - (side + ahead * 0.5f) * distance, middle - ahead * (distance + 1)];
        var from = places.Where(IsOpen).Concat(places.Where(place => IsClear(middle, place))).FirstOrDefault(places[^1]);
        cameraLockService.LockCamera(Anchor(middle), Anchor(from + Vector3.Up * Above), CameraType.LockCamera);
        MissionScreensUtility.SetActive(windowProvider, false);

        // Both faces are seen, and nothing lies before the lens.
        bool IsOpen(Vector3 place) => IsClear(middle, place) && IsClear(hero + Vector3.Up * Eyes, place) && IsClear(speaker + Vector3.Up * Eyes, place) && IsClear(place, place + Vector3.Down * Lens);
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

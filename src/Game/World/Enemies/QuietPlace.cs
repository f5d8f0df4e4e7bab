namespace Korrin.World;

/// Street gangs keep away from its object as long as that is in the scene, even while the object is switched off. If the object is a
/// puzzle, gangs may appear there once it is solved.
public sealed class QuietPlace : SceneComponent
{
    /// Metres to the place where a gang would appear.
    public float Radius { get; init; } = 50;

    public void Construct(QuietPlaces places) => places.Add(this);
}

public sealed class QuietPlaces
{
    private readonly List<QuietPlace> _places = [];

    public void Add(QuietPlace place) => _places.Add(place);

    public bool IsQuiet(Vector3 position)
    {
        _places.RemoveAll(place => !place.IsAlive || place.Find<IWorldPuzzleController>() is { IsSolved: true });
        return _places.Exists(place => Vector3.Distance(place.Transform.Position, position) < place.Radius);
    }
}

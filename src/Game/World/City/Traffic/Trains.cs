using Art.City;

namespace Korrin.World;

/// The trains of the elevated railway. They never stop: it has no stations.
public sealed class Trains
{
    private const int Length = 5; // carriages
    private const float Speed = 14; // metres a second
    private const int TrainsEachWay = 3;

    private readonly (Vehicle Carriage, float Behind, bool IsBack)[] _carriages;
    private float _gone;

    public Trains()
    {
        var between = Railway.Length / TrainsEachWay;
        _carriages =
        [
            .. from isBack in (bool[])[false, true]
            from train in Enumerable.Range(0, TrainsEachWay)
            from carriage in Enumerable.Range(0, Length)
            select (new Vehicle(Railway.Carriage, Vector3.One), train * between + carriage * Railway.CarriageLength, isBack),
        ];
    }

    public IEnumerable<Vehicle> Carriages => _carriages.Select(entry => entry.Carriage);

    public void Run(float delta)
    {
        _gone = (_gone + Speed * delta) % Railway.Length;
        foreach (var (carriage, behind, isBack) in _carriages)
        {
            var (at, heading) = Railway.At((_gone - behind + 2 * Railway.Length) % Railway.Length, isBack);
            carriage.Picture.MoveTo(at, heading);
        }
    }
}

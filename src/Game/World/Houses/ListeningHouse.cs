namespace Korrin.World;

/// A house in which the heroes can live. Its shutters clap after every answer of the test, widest for an answer that fits this house. Its
/// lamp is lit if the heroes live there.
public sealed class ListeningHouse : SceneComponent
{
    /// Degrees by which the shutters open, and the seconds of one clap. The game is paused meanwhile.
    private const float OwnClap = 170;
    private const float PoliteClap = 50;
    private const float Seconds = 0.16f;

    private IHouseSelectionService _houses = null!;

    public required HouseId HouseId { get; init; }

    /// The middle of the house at the ground; the door faces forwards.
    public required PositionConfig Position { get; init; }

    /// The hinges of the shutters: those on the left, and those on the right.
    public IReadOnlyList<Transform> Left { get; init; } = [];
    public IReadOnlyList<Transform> Right { get; init; } = [];
    public required SceneObject Lamp { get; init; }
    public string? Sound { get; init; }

    public void Construct(IHouseSelectionService houses) => _houses = houses;

    protected override void OnCreated()
    {
        Transform.Apply(Position.InWorld());
        _houses.HouseSelected += Light;
        _houses.HouseAnswered += Clap;
        if (_houses.HasSelectedHouse)
            Light(_houses.SelectedHouseId);
        else
            Lamp.IsActive = false;
    }

    protected override void OnGone()
    {
        _houses.HouseSelected -= Light;
        _houses.HouseAnswered -= Clap;
    }

    private void Light(HouseId house) => Lamp.IsActive = house == HouseId;

    private void Clap(HouseId house)
    {
        var isOwn = house == HouseId;
        GlobalAudioPlayer.PlaySFXAtPosition(Sound!, Transform.Position);
        Routines.Start(Swing(isOwn ? OwnClap : PoliteClap, isOwn ? 3 : 1));
    }

    private Routine Swing(float degrees, int times)
    {
        for (var time = 0f; time < times * Seconds * 2; time += Clock.RealDelta)
        {
            Open(degrees * MathF.Abs(MathF.Sin(time / Seconds / 2 * MathF.PI)));
            yield return Wait.Frame;
        }
        Open(0);
    }

    private void Open(float degrees)
    {
        if (!this.IsAlive)
            return;
        foreach (var hinge in Left)
            hinge.LocalRotation = Quaternion.Angles(0, degrees, 0);
        foreach (var hinge in Right)
            hinge.LocalRotation = Quaternion.Angles(0, -degrees, 0);
    }
}

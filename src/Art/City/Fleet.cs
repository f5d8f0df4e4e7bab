namespace Art.City;

/// The moving parts of the city: cars on the lanes, trains on the railway, boats and gulls on their rounds, the big wheel.
public static class Fleet
{
    public static readonly Thing[] Things =
    [
        .. Traffic.All,
        Railway.Carriage,
        SeaThings.SailBoat,
        SeaThings.MotorBoat,
        SeaThings.Ferry,
        SeaThings.Gull,
        BigWheel.Spokes,
        BigWheel.Gondola,
    ];

    /// The round of a boat or a gull. Speeds are in metres a second, negative for anticlockwise; the start is a share of the round.
    public sealed record Course(Thing Thing, Vector3 Middle, Vector2 Radius, float Speed, float Start, float Size, Vector3 Tint)
    {
        public (Vector3 At, float Heading) At(double seconds)
        {
            var turn = (float)((Start + seconds * Speed / ((Radius.X + Radius.Y) * MathF.PI)) % 1) * MathF.Tau;
            var (sin, cos) = MathF.SinCos(turn);
            var way = new Vector2(cos * Radius.X, -sin * Radius.Y) * MathF.Sign(Speed);
            return (Middle + new Vector3(sin * Radius.X, 0, cos * Radius.Y), MathF.Atan2(way.X, way.Y));
        }
    }

    public static IReadOnlyList<Course> Gulls { get; } = [.. Surroundings.Gulls(new Luck(43))];
    public static IReadOnlyList<Course> Boats { get; } = [.. Surroundings.Boats(new Luck(41))];
}

using Art.City;
using Korrin.Tests.Start;

namespace Korrin.Tests.World;

/// Checks the places of the crowd against the visible city, because much of it is not solid.
public sealed class CrowdPlacesTests
{
    private const float Square = 2;

    /// The heights in metres above the soles between which nothing may pass through a figure. `Dry` is the height below which water is
    /// allowed.
    private const float Ankle = 0.17f;
    private const float Chest = 1.4f;
    private const float Dry = -0.1f;

    [Fact]
    public void Nobody_stands_or_strolls_in_water_or_in_anything_that_is_seen()
    {
        using var game = new RunningGame().UntilPlay();
        var steps = MeetingPlaces
            .FindPeople()
            .Where(who => who.Pastime is not (Pastime.Sit or Pastime.Cross))
            .SelectMany(
                who => Enumerable.Range(0, (int)(who.Way * 2) + 1),
                (who, step) => (Who: who, At: who.At + Vector3.Forward.Turned(float.Degrees(who.Heading)) * step / 2)
            )
            .ToLookup(step => SquareOf(step.At));
        var city = CityModel.Build().ToScenery();
        using var store = city.Store;
        var faults = new Dictionary<Passerby, string>();

        foreach (var chunk in city.Cells.SelectMany(cell => cell.Levels[0].Chunks))
            Check(chunk, Matrix4x4.Identity);
        // People may walk through grass and wild flowers.
        foreach (var thing in city.Things.Where(thing => thing.Bounds.Size.X > 1 && !thing.IsFine))
        foreach (var (place, tint) in thing.Copies)
            Check(
                thing.Levels[0].Chunks[0],
                Matrix4x4.CreateScale(tint.W) * Matrix4x4.CreateRotationY(place.W) * Matrix4x4.CreateTranslation(place.X, place.Y, place.Z)
            );

        var mat = Scenes.FindAll<StandsAt>().Single(thing => thing.SceneObject.Name == "SparringMat").Transform.Position;
        Assert.DoesNotContain(steps.SelectMany(here => here), step => Vector3.Distance(step.At, mat) < 3);
        Assert.True(steps.Count > 10_000);
        Assert.True(faults.Count == 0, string.Join('\n', faults.Values.Order()));

        void Check(SceneryChunk chunk, Matrix4x4 world)
        {
            var corners = store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount);
            var indices = store.Indices.Slice(chunk.FirstIndex, chunk.IndexCount);
            for (var i = 0; i < indices.Length; i += 3)
            {
                var a = Vector3.Transform(corners[indices[i]].Position, world);
                var b = Vector3.Transform(corners[indices[i + 1]].Position, world);
                var c = Vector3.Transform(corners[indices[i + 2]].Position, world);
                var kind = (SceneryKind)(byte)corners[indices[i]].Surface;
                var (low, high) = (SquareOf(Vector3.Min(a, Vector3.Min(b, c))), SquareOf(Vector3.Max(a, Vector3.Max(b, c))));
                if (high.X - low.X > 100) // the sea and the sky
                    continue;
                for (var x = low.X; x <= high.X; x++)
                for (var z = low.Z; z <= high.Z; z++)
                    foreach (var (who, at) in steps[(x, z)])
                        if (HeightOver(at, a, b, c) is < Chest and var height && height > (kind == SceneryKind.Water ? Dry : Ankle))
                            faults[who] =
                                $"{Spots.All.MinBy(spot => Vector3.Distance(spot.Position, at))!.Id}: {who.Pastime} at {at}, {height:F2} m in {kind}";
            }
        }
    }

    private static (int X, int Z) SquareOf(Vector3 at) => ((int)MathF.Floor(at.X / Square), (int)MathF.Floor(at.Z / Square));

    /// Metres from a place straight up to a triangle; null beside it.
    private static float? HeightOver(Vector3 at, Vector3 a, Vector3 b, Vector3 c)
    {
        var whole = Vector3.Cross(b - a, c - a).Y;
        var (u, v) = (Vector3.Cross(b - at, c - at).Y / whole, Vector3.Cross(c - at, a - at).Y / whole);
        return MathF.Abs(whole) > 1e-5f && u >= 0 && v >= 0 && u + v <= 1 ? u * a.Y + v * b.Y + (1 - u - v) * c.Y - at.Y : null;
    }
}

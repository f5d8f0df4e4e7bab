using Art.City;

namespace Korrin.World;

/// Creates the ground, the houses and the named places of the city below its object. It needs no window; CityPicture draws the city.
public sealed class CityScene : SceneComponent
{
    /// The layer, tag and kind of walkable area for each kind of ground.
    private static readonly Dictionary<Matter, (string Layer, string Tag, string? Area)> Rules = new()
    {
        [Matter.Road] = ("stage", "Floor", "Road"),
        [Matter.Pavement] = ("stage", "Floor", "Walkable"),
        [Matter.Ground] = ("stage", "Floor", "Walkable"),
        [Matter.Seabed] = ("stage", "Floor", null),
        [Matter.House] = ("Environment", "", null),
        [Matter.Fitting] = ("EnvironmentDecor", "", null),
        [Matter.Eaves] = ("Eaves", "", null),
        [Matter.Car] = ("Car", "", null),
        [Matter.Barrier] = ("Environment", "InvisibleBarrier", null),
    };

    /// The data of the city, which are the same in every game.
    private static readonly Lazy<Task<Built>> City = new(() =>
        Task.Run(() =>
        {
            var city = CityModel.BuildSolid();
            Waters.Know(city.Pools);
            PentRoofs.Know(city.PentRoofs);
            Parapets.Know(city.Parapets);
            return new Built(city.Solids, city.People, [.. city.Heaps]);
        })
    );

    /// The people in the streets.
    public static IReadOnlyList<Passerby> People => City.Value.Result.People;

    /// Bushes, flower beds, drifts and other things that are visible but not solid.
    public static ReadOnlySpan<(Vector3 At, float Radius)> Heaps => City.Value.Result.Heaps;

    /// Starts to build the city in the background.
    public static void Prepare() => _ = City.Value;

    protected override void OnCreated()
    {
        foreach (var group in City.Value.Result.Solids.GroupBy(solid => solid.Matter))
            AddSolids(group);

        var places = new SceneObject("Places", Transform);
        foreach (var spot in Spots.All)
            new SceneObject(spot.Id, places.Transform).Transform.Place = new(
                spot.Position,
                Quaternion.CreateFromAxisAngle(Vector3.UnitY, spot.Heading * MathF.PI / 180)
            );
    }

    private void AddSolids(IGrouping<Matter, Solid> solids)
    {
        var (layer, tag, area) = Rules[solids.Key];
        var parent = new SceneObject(solids.Key.ToString(), Transform);
        if (area is not null)
            parent.Add(new WalkableGround { Area = area });
        foreach (var solid in solids)
        {
            var thing = new SceneObject(parent.Name, parent.Transform) { Layer = Layer.Named(layer), Tag = tag };
            thing.Transform.Place = new(solid.Middle, solid.Rotation);
            thing.Add(new Collider { Shape = ShapeOf(solid), OnlyCarries = solid.Matter == Matter.Eaves });
        }
    }

    internal static Shape ShapeOf(Solid solid) =>
        solid.Kind switch
        {
            ShapeKind.Box => Shape.Box(solid.Size),
            ShapeKind.Capsule => Shape.Capsule(solid.Size.X / 2, solid.Size.Y),
            ShapeKind.Hull => Shape.Hull(MeshOf(solid)),
            ShapeKind.Mesh => Shape.Mesh(MeshOf(solid)),
            _ => throw new InvalidOperationException($"The city has no {solid.Kind}."),
        };

    private static Mesh MeshOf(Solid solid)
    {
        var mesh = new Mesh();
        mesh.SetVertices([.. solid.Corners.Select(corner => new Vertex(corner))]);
        mesh.SetTriangles(solid.Triangles);
        return mesh;
    }

    private sealed record Built(IReadOnlyList<Solid> Solids, IReadOnlyList<Passerby> People, (Vector3 At, float Radius)[] Heaps);
}

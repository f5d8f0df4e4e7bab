using Art.City;

namespace Korrin.Playthroughs.Missions;

/// A hall below deck in its visible form: walls and posts hide things only when seen from their painted side.
internal sealed class PaintedHall
{
    private readonly List<(Vector3 Corner, Vector3 Up, Vector3 Across)> _faces = [];

    public PaintedHall(string id)
    {
        var spot = BelowDeck.Spots.First(spot => spot.Id == id);
        var site = new Site(new Luck(1), grain: 0);
        spot.Build!(site, spot.Ground);
        foreach (var mesh in new[] { site.Mesh, site.Detail })
            Assert.Empty(mesh.Finish(Take));
    }

    public bool Hides(Vector3 point, Vector3 eye)
    {
        var way = point - eye;
        foreach (var (corner, up, across) in _faces)
        {
            var slant = -Vector3.Dot(Vector3.Cross(up, across), way); // above 0 before the painted side
            if (slant <= 0)
                continue;
            var from = eye - corner;
            var turned = Vector3.Cross(from, way);
            var right = -Vector3.Dot(up, turned) / slant;
            var high = Vector3.Dot(across, turned) / slant;
            var share = Vector3.Dot(Vector3.Cross(up, across), from) / slant;
            if (right >= 0 && high >= 0 && right + high <= 1 && share is > 0 and < 1)
                return true;
        }
        return false;
    }

    private IEnumerable<Part> Take(Draft draft)
    {
        for (var i = 0; i < draft.IndexCount; i += 3)
        {
            var corner = At(i);
            _faces.Add((corner, At(i + 1) - corner, At(i + 2) - corner));
        }
        return [];

        Vector3 At(int index) => draft.Vertices[draft.Indices[index]].Position;
    }
}

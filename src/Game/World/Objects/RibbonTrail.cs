using System.Runtime.InteropServices;

namespace Korrin.World;

/// Draws a line along the way that its object has moved, or a straight line through other objects.
public sealed class RibbonTrail : SceneComponent
{
    private const float Straight = 0.9999f; // cosine

    private readonly List<Vector3> _way = [];

    public required IReadOnlyList<Ribbon> Ribbons { get; init; }

    /// Points that the line goes through; if it is empty, the line follows the object's own way.
    public IReadOnlyList<Transform> Through { get; init; } = [];

    protected override void OnEnabled() => _way.Clear();

    protected override void OnLateFrame()
    {
        if (Through.Count == 0)
            Follow(Transform.Position);
        else
        {
            _way.Clear();
            for (var i = 0; i < Through.Count; i++)
                _way.Add(Through[i].Position);
        }
        for (var i = 0; i < Ribbons.Count; i++)
            Ribbons[i].SetPoints(CollectionsMarshal.AsSpan(_way));
    }

    private void Follow(Vector3 position)
    {
        if (_way.Count > 0 && !(position - _way[^1]).HasLength)
            return;
        var goesStraight = _way.Count > 1 && Vector3.Dot((position - _way[^1]).Normalized, (_way[^1] - _way[^2]).Normalized) > Straight;
        if (goesStraight)
            _way[^1] = position;
        else
            _way.Add(position);
    }
}

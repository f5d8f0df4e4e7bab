/*
 * Looks around the unit every 0.1 seconds and compares what it finds with the previous look.
 * Subclasses choose the layers and react in OnNear and OnFar, which are called only on a change,
 * departures before arrivals.
 */
namespace Korrin.World;

/// A part of a unit that detects things of one kind when they come into reach, and when they leave it.
public abstract class NearbyDetector<T> : UnitComponent
    where T : class
{
    private static readonly Wait Pause = Wait.Seconds(0.1f);
    /// <summary>
    /// Shared by the detectors of the same T, so its contents are valid only within one Look. It
    /// also limits a look to 32 colliders.
    /// </summary>
    private static readonly Collider[] Touched = new Collider[32];

    private readonly List<T> _near = [];
    private readonly List<T> _now = [];

    /// Metres.
    public float Radius { get; init; } = 2;

    protected abstract Layers Layers { get; }
    protected IReadOnlyList<T> Near => _near;

    protected virtual void OnNear(T thing) { }

    protected virtual void OnFar(T thing) { }

    protected override void OnEnabled() => StartRoutine(Watch());

    protected override void OnDisabled()
    {
        // Loops over a copy, so a change to the list during OnFar can't break the loop.
        foreach (var thing in _near.ToArray())
            OnFar(thing);
        _near.Clear();
    }

    private Routine Watch()
    {
        while (true)
        {
            Look();
            yield return Pause;
        }
    }

    private void Look()
    {
        _now.Clear();
        var count = Physics.Overlap(
            Shape.Sphere(Radius),
            new(Unit.Body.ColliderCenter, Quaternion.Identity),
            new HitFilter(Layers, HitsTriggers: true),
            Touched
        );
        // A thing with several colliders is found several times but listed once.
        foreach (var collider in Touched.AsSpan(0, count))
            if (collider.Find<T>(In.Parents) is { } thing && !_now.Contains(thing))
                _now.Add(thing);

        // Runs backwards so that RemoveAt doesn't shift entries that are still to be checked.
        for (var i = _near.Count - 1; i >= 0; i--)
        {
            if (_now.Contains(_near[i]))
                continue;
            var gone = _near[i];
            _near.RemoveAt(i);
            OnFar(gone);
        }
        foreach (var thing in _now)
        {
            if (_near.Contains(thing))
                continue;
            _near.Add(thing);
            OnNear(thing);
        }
    }
}

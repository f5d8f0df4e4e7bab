/*
 * Spawn only registers a link and Despawn only marks it; Tick does the visible work. On each call
 * it moves the growth of each link forwards or back, then either redraws the ribbon between the
 * present positions of its ends or removes the link. Ribbons of removed links wait in a queue,
 * where Spawn looks before it makes a new one.
 */
namespace Korrin.Visuals;

/// Each link is an arch that follows its two ends. Its lines are reused.
public sealed class VisualLinkService : IVisualLinkService, IInitialize, ITick
{
    private readonly Queue<Ribbon> _cachedLines = new();
    private readonly List<VisualLinkData> _activeLinks = [];
    private SceneObject? _root;

    public void Initialize()
    {
        _root = new("VisualLinkServiceRoot");
        _root.KeepAcrossScenes();
    }

    public IVisualLinkData Spawn(Transform from, Transform to, VisualLinkConfig config)
    {
        if (!_cachedLines.TryDequeue(out var line))
            line = new SceneObject("Link", _root?.Transform).Add(new Ribbon { Width = 1, CastsShadow = false });
        line.Materials = [config.Material];
        line.Count = 0;
        var link = new VisualLinkData(line, config, from, to);
        _activeLinks.Add(link);
        return link;
    }

    public void Despawn(IVisualLinkData link)
    {
        // A second call, or one for a link that is already gone, changes nothing.
        if (link is VisualLinkData { Shrinks: false } active && _activeLinks.Contains(active))
            active.Shrinks = true;
    }

    public void Tick()
    {
        // Backwards, because Remove closes the gap at this index and would otherwise make the loop
        // skip the next link.
        for (var i = _activeLinks.Count - 1; i >= 0; i--)
        {
            var link = _activeLinks[i];
            // The cap lets shrinking begin at once, however long the link has stood.
            link.Grown = Math.Min(link.Config.StartEffectDuration, link.Grown + (link.Shrinks ? -Clock.Delta : Clock.Delta));
            // A new link also starts at zero, so zero ends only a link that shrinks.
            var isOver = link.Shrinks && link.Grown <= 0;
            if (!isOver && link.Line.IsAlive && link.From.IsAlive && link.To.IsAlive)
                Draw(link);
            else
                Remove(i);
        }
    }

    private void Remove(int index)
    {
        var line = _activeLinks[index].Line;
        _activeLinks.RemoveAt(index);
        if (!line.IsAlive)
            return;
        line.Count = 0;
        _cachedLines.Enqueue(line);
    }

    /// The link grows from its start, faster and faster, so that only the first points are drawn at first.
    private static void Draw(VisualLinkData link)
    {
        var config = link.Config;
        var from = link.From.Position;
        var to = link.To.Position;
        // The square makes the growth speed up: after 0.2 of 0.4 seconds the reach is 0.25.
        var reach = config.StartEffectDuration <= 0 ? 1 : link.Grown / config.StartEffectDuration;
        reach *= reach;
        var line = link.Line;
        line.Shape = config.WidthCurve;
        // One point would make the division by Count - 1 below fail.
        line.Count = Math.Max(2, config.LineCount);
        for (var i = 0; i < line.Count; i++)
        {
            var share = reach * i / (line.Count - 1);
            line.SetPoint(i, Vector3.Lerp(from, to, share) + Vector3.Up * (config.Amplitude * MathF.Sin(share * MathF.PI)));
        }
    }
}

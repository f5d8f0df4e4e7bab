namespace Korrin.World;

/// Puts its object on whatever is highest where it stands: so a document need not know how high a roof is.
public sealed class StandsOnTop : SceneComponent
{
    private const float HighestRoof = 400;

    protected override void OnStarted()
    {
        if (Ground.TryFind(Transform.Position.Flat, HighestRoof, 1, out var hit))
            Transform.Position = hit.Point;
        else
            Log.Error($"{Transform.Path} stands above nothing.", this);
    }
}

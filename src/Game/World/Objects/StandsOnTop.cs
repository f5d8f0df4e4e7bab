namespace Korrin.World;

/// Puts its object on the highest surface at its position, so that a scene file needn't know the height of a roof.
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

namespace Korrin.World;

/// Puts its object on whatever is highest where it stands: so a document need not know how high a roof is.
public sealed class StandsOnTop : SceneComponent
{
    private const float HighestRoof = 400;

    private static readonly Layers Ground = (Layers)UnitUtils.EnvironmentLayer | UnitUtils.StageLayer;

    protected override void OnStarted()
    {
        var above = Transform.Position with { Y = HighestRoof };
        if (Physics.Cast(new Ray(above, Vector3.Down), HighestRoof + 1, Ground, out var hit))
            Transform.Position = hit.Point;
        else
            Log.Error($"{Transform.Path} stands above nothing.", this);
    }
}

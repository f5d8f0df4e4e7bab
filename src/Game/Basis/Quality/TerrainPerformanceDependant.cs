namespace Korrin.Infrastructure;

/// Gives the ground and the plants of a scene as much detail as the machine can draw.
public sealed class TerrainPerformanceDependant : AbstractPerformanceDependantComponent
{
    private const float UsualError = 5;

    public override void SettingsUpdated(PerformanceSettingsData settings)
    {
        var terrain = settings.TerrainSettings;
        var quality = Graphics.Quality;
        var level = GraphicsQuality.Levels[Math.Clamp(settings.EngineQualityLevel, 0, GraphicsQuality.Levels.Count - 1)];
        // A computer without a graphics card always draws the lowest quality, whichever level was asked for.
        if (quality.NeedsCard != level.NeedsCard)
            return;
        Graphics.Quality = quality with
        {
            PlantDensity = terrain.DetailDensity,
            PlantDistance = terrain.DetailDistance,
            TreeDistance = terrain.TreeDistance,
            TreeOutlineDistance = terrain.TreeBillboardDistance,
            TreeFade = terrain.TreeCrossFadeLength,
            HouseDetail = (level.HouseDetail ?? quality.Detail) * UsualError / terrain.HeightmapPixelError,
        };
    }
}

using Art.Cast;
using Korrin.Visuals;

namespace Korrin.Missions;

/// Creates the figures of a mission's characters in advance, because a new figure takes seconds.
public sealed class MissionCast(IAssetDatabase assets)
{
    /// The assumed distance in metres to these characters, so that visible ones are created first.
    private const float Offstage = 500;

    /// Creates a figure for every character of the mission.
    public void Dress(MissionConfig mission)
    {
        if (Device.GraphicsApi.Length == 0)
            return;
        var things = mission
            .Entity.EntitySet.SelectMany(set => set.Entities)
            .OfType<GameObjectMissionEntityConfig>()
            .SelectMany(entity => entity.AnyAsset?.Values ?? [entity.AssetId]);
        var scenes = mission.Stages.OfType<PlayCutsceneConfig>().Select(stage => stage.CutsceneId);
        foreach (
            var template in things
                .Concat(scenes)
                .Distinct()
                .Select(assets.GetGameObject)
                .Concat(mission.Stages.SelectMany(stage => stage.Fights).SelectMany(Fighters))
        )
        foreach (var figure in template.FindAll<Figure>(In.AllChildren))
            Order(figure.Costume);
    }

    private static IEnumerable<SceneObject> Fighters(FightWaveSetConfig fight) =>
        fight
            .Waves.SelectMany(wave => wave.ActionPoints)
            .SelectMany(point => point.UnitGroupConfigs)
            .Select(group => group.Preset.Skin?.Template)
            .OfType<SceneObject>()
            .Distinct();

    private static void Order(Costume costume)
    {
        FigureShelf.Shared.Order(costume, Offstage);
        foreach (var carried in costume.Carries)
            Order(carried.Thing);
    }
}

using Art.Cast;
using Korrin.Visuals;

namespace Korrin.Missions;

/// Has the bodies of a mission's people made ahead: one that nobody has made before takes seconds.
public sealed class MissionCast(IAssetDatabase assets)
{
    /// Metres at which people of the mission are taken to be, so that those on screen come first.
    private const float Offstage = 500;

    /// Makes a body for everybody who appears in the mission, before anybody looks.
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

using Art.Cast;
using Skin = Korrin.Units.Animation.Skin;

namespace Korrin.Visuals;

/// Creates skins from costumes. A document that refers to the skin "zidavo" gets a body in that costume, with everything that a unit's skin
/// needs.
public static class CastSkins
{
    private const string UsualTemplate = "Skins/Humanoid";
    private const string ThingTemplate = "Skins/Thing";
    private const string UsualGraph = "Animation/Humanoid";
    private const string CrowdGraph = "Animation/Citizen";

    /// Registers the skins. Call it before the first document that refers to one is loaded.
    public static void AddTo(AssetStore assets) =>
        assets.MakeWith(path =>
            assets.Find<object>(path) is Costume costume
                ? new Skin { Make = () => Make(assets, costume), HasSkinnedVfx = costume.HasBody }
                : null
        );

    private static SceneObject Make(AssetStore assets, Costume costume)
    {
        var kind = costume.GetType().Name;
        var name = costume.Path[(costume.Path.LastIndexOf('/') + 1)..];
        var template = (
            assets.Find<SceneObject>($"Skins/{kind}")
            ?? assets.Find<SceneObject>($"Skins/{name}")
            ?? assets.Load<SceneObject>(costume.HasBody ? UsualTemplate : ThingTemplate)
        ).CopyTemplate();
        template.Name = name;
        template.Add(new Figure { Costume = costume, IsFitted = true });
        if (costume is Creature creature)
            template.Transform.LocalScale *= creature.Size;
        if (!costume.HasBody)
            return template;

        var graph = GraphOf(assets, costume, kind);
        template.Get<Animator>().Graph = graph;
        template.Get<UnitAnimatorDriverComponent>().Preset = UnitAnimatorPreset.Instance.For(graph);
        return template;
    }

    /// The animation graph of a costume: that of the hero or boss itself, of a gang, of neighbours or of a kind of creature.
    private static AnimatorGraph GraphOf(AssetStore assets, Costume costume, string kind)
    {
        var way = costume.Path.Split('/');
        string[] names =
        [
            $"Animation/Heroes/{kind}",
            $"Animation/Creatures/{costume.Manner}",
            $"Animation/Enemies/{way[^1]}",
            .. way.Length > 1 ? [$"Animation/Enemies/{way[^2]}", $"Animation/{way[^2]}"] : (string[])[],
        ];
        return names.Select(assets.Find<AnimatorGraph>).FirstOrDefault(graph => graph is not null)
            ?? assets.Load<AnimatorGraph>(way is [.., "Crowd", _] ? CrowdGraph : UsualGraph);
    }
}

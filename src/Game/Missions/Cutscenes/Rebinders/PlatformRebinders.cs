/*
 * Picks an actor or a material by comparing Device.Platform with a list of configs. Both rebinders
 * do this while preparing: the material one then has nothing left to rebind, while the actor one
 * keeps its new actor so that TargetObject can offer it in place of KeyObject. With several
 * entries for one platform the first wins, and with none nothing changes.
 */
namespace Korrin.Missions;

public sealed record PlatformDependantAnimatorConfig(PlatformKind Platform, SceneObject ObjectToReplace);

/// Uses a different actor on each platform. Without an entry the original actor stays.
public sealed record PlatformDependantAnimatorRebinder : AbstractCutsceneRebinder
{
    private SceneObject? _actor;

    public required SceneObject CutsceneAnimator { get; init; }
    public IReadOnlyList<PlatformDependantAnimatorConfig> Configs { get; init; } = [];

    protected override object KeyObject => CutsceneAnimator;
    /// <summary>
    /// Equals KeyObject until OnPrepare has created an actor, so without an entry the original is
    /// its own replacement.
    /// </summary>
    protected override object TargetObject => _actor ?? CutsceneAnimator;

    protected override void OnPrepare(Container container)
    {
        if (Configs.FirstOrDefault(config => config.Platform == Device.Platform) is not { } own)
            return;
        var old = CutsceneAnimator.Transform;
        _actor = container.Get<IGameObjectFactory>().Instantiate(own.ObjectToReplace, old.Position, old.Rotation);
        _actor.Transform.AttachTo(old.Parent);
        // LocalScale is relative to the parent, so it is copied once both share the same one.
        _actor.Transform.LocalScale = old.LocalScale;
        CutsceneAnimator.IsActive = false;
        _actor.IsActive = true;
    }
}

public sealed record PlatformDependantMaterialConfig(PlatformKind Platform, Material MaterialToReplace);

/// Gives an object the material for the present platform.
public sealed record PlatformDependantMaterialRebinder : ICutsceneRebinder
{
    public required Renderer Renderer { get; init; }
    public IReadOnlyList<PlatformDependantMaterialConfig> Configs { get; init; } = [];

    public void Prepare(Container container)
    {
        if (Configs.FirstOrDefault(config => config.Platform == Device.Platform) is { } own)
            Renderer.Materials = [own.MaterialToReplace];
    }

    public void Rebind(TimelinePlayer director) { }

    public void Complete() { }
}

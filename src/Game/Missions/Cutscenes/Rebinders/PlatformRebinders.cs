namespace Korrin.Missions;

public sealed record PlatformDependantAnimatorConfig(PlatformKind Platform, SceneObject ObjectToReplace);

/// Lets somebody else act on each kind of machine; where none is named, whoever stands there does.
public sealed record PlatformDependantAnimatorRebinder : AbstractCutsceneRebinder
{
    private SceneObject? _actor;

    public required SceneObject CutsceneAnimator { get; init; }
    public IReadOnlyList<PlatformDependantAnimatorConfig> Configs { get; init; } = [];

    protected override object KeyObject => CutsceneAnimator;
    protected override object TargetObject => _actor ?? CutsceneAnimator;

    protected override void OnPrepare(Container container)
    {
        if (Configs.FirstOrDefault(config => config.Platform == Device.Platform) is not { } own)
            return;
        var old = CutsceneAnimator.Transform;
        _actor = container.Get<IGameObjectFactory>().Instantiate(own.ObjectToReplace, old.Position, old.Rotation);
        _actor.Transform.AttachTo(old.Parent);
        _actor.Transform.LocalScale = old.LocalScale;
        CutsceneAnimator.IsActive = false;
        _actor.IsActive = true;
    }
}

public sealed record PlatformDependantMaterialConfig(PlatformKind Platform, Material MaterialToReplace);

/// Gives a thing the surface that belongs to the machine one plays on.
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
